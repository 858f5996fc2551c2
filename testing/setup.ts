import '../src/styles/app.css'
import { shiftDate } from './shift-date'
import { openWorld } from './world'

// Test files run side by side in one browser. The demo server gives each a company of its own.
const address = new URL(location.href)
address.searchParams.set('demo-world', crypto.randomUUID())
history.replaceState(history.state, '', address)

// What the file before has stored would else be this one's start.
localStorage.clear()

shiftDate((await openWorld().now()) - Date.now())
