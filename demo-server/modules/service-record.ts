/*
 * Lists the projects of the asked type, cut down to id and name, from a fixed list.
 */
import type * as api from '../../src/api/service-record'
import { fits } from '../core/paging'
import type { Answers } from '../core/types'
import { projects } from '../data/projects'

export default {
  '/V5/maintenanceParam/getAllList': ({ type }) =>
    projects.filter((project) => fits(project, 'type', type)).map(({ id, name }) => ({ id, name })),
} satisfies Answers<typeof api>
