import type * as api from '../../src/api/client'
import { clientRecord } from '../views/customer'
import { holds } from '../core/paging'
import { change, recordOf } from '../core/records'
import type { Answers } from '../core/types'

export default {
  '/V5/clientInfo/findByClientName': ({ clientNameLike }, { data }) =>
    data.clients
      .filter((client) => holds(client, clientNameLike, 'clientName'))
      .map((client) => clientRecord(client, data)),
  '/V5/clientInfo/detail': ({ id }, { data }) => clientRecord(recordOf(data.clients, id), data),
  '/V5/clientInfo/update': ({ id, ...fields }, { data }) => {
    change(data.clients, id, fields)
    return null
  },
} satisfies Answers<typeof api>
