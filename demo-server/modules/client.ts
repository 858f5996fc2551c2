import type * as api from '../../src/api/client'
import { clientRecord } from '../views/customer'
import { holds } from '../core/paging'
import type { Answers } from '../core/types'

export default {
  '/V5/clientInfo/findByClientName': ({ clientNameLike }, { data }) =>
    data.clients
      .filter((client) => holds(client, clientNameLike, 'clientName'))
      .map((client) => clientRecord(client, data)),
} satisfies Answers<typeof api>
