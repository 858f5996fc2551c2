import { createHmac, randomBytes } from 'node:crypto'

const key = process.env.DEMO_TICKET_KEY || 'demo'

const seal = (text: string) => createHmac('sha256', key).update(text).digest('hex').slice(0, 24)

/** Names its user and needs no memory: a restart of the demo server signs nobody out. */
export function issueTicket(username: string) {
  const text = `${Buffer.from(username).toString('hex')}-${randomBytes(6).toString('hex')}`
  return `${text}-${seal(text)}`
}

export function readTicket(ticket = ''): string | undefined {
  const [name = '', salt = '', signature] = ticket.split('-')
  return signature && signature === seal(`${name}-${salt}`) ? Buffer.from(name, 'hex').toString() : undefined
}
