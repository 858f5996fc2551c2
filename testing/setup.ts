import '../src/styles/app.css'

// Test files run side by side in one browser. The demo server gives each a company of its own.
const address = new URL(location.href)
address.searchParams.set('demo-world', crypto.randomUUID())
history.replaceState(history.state, '', address)
