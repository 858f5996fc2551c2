/*
 * Lists, shows, creates and updates client companies. Reads turn stored clients into records
 * before they are filtered or paged. Creating and updating share one function that checks the name
 * and copies the form, so the same rules hold for both.
 */
import type * as api from '../../src/api/client'
import { clientRecord } from '../views/customer'
import { fits, holds, paged } from '../core/paging'
import { nextId, recordOf, sameId } from '../core/records'
import { refuse, type Answers } from '../core/types'
import type { Company } from '../data/company'
import type { Client } from '../data/customers'

const search = (company: Company, clientNameLike?: string) =>
  company.clients
    .filter((client) => holds(client, clientNameLike, 'clientName'))
    .map((client) => clientRecord(client, company))

const formFields = [
  'linkman',
  'mobile',
  'billTitle',
  'billType',
  'taxpayerId',
  'address',
  'billReceiverPhone',
  'contractList',
] as const

/** Takes the fields that are sent. A new name has to be verified anew. */
function fill(client: Client, form: Partial<api.ClientRecord>, company: Company) {
  // A form without a name keeps the stored one. A client being created starts with an empty name,
  // so there a missing name is refused.
  const { clientName = client.clientName } = form
  if (!clientName.trim()) throw refuse('请输入企业客户名称')
  // The client itself is skipped by id, so an update that sends its unchanged name passes.
  if (company.clients.some((other) => other.clientName === clientName && !sameId(other.id, client.id)))
    throw refuse('企业客户名称已存在')
  if (clientName !== client.clientName) client.ecAuthenticationStatus = -1
  // Tests for presence, not for a value: a field sent empty overwrites the stored one, while a
  // field left out stays as it was.
  const sent = formFields.filter((field) => field in form).map((field) => [field, form[field]])
  Object.assign(client, { clientName }, Object.fromEntries(sent))
}

export default {
  '/V5/clientInfo/getList': (query, { data }) => {
    const found = search(data, query.clientNameLike).filter((client) =>
      fits(client, 'ecAuthenticationStatus', query.ecAuthenticationStatus),
    )
    // The search returns a new array, so reversing it leaves the stored order alone. New clients
    // are pushed at the end and therefore come first here.
    return paged(found.reverse(), query)
  },
  '/V5/clientInfo/findByClientName': ({ clientNameLike }, { data }) => search(data, clientNameLike),
  '/V5/clientInfo/detail': ({ id }, { data }) => clientRecord(recordOf(data.clients, id), data),
  '/V5/clientInfo/save': (form, { data }) => {
    const id = nextId(data.clients)
    const client: Client = { id, clientName: '', ecAuthenticationStatus: -1 }
    // Runs before the push, so a refused form adds no client.
    fill(client, form, data)
    data.clients.push(client)
    return null
  },
  '/V5/clientInfo/update': (form, { data }) => {
    fill(recordOf(data.clients, form.id), form, data)
    return null
  },
} satisfies Answers<typeof api>
