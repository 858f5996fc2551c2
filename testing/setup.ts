import '../src/styles/app.css'
