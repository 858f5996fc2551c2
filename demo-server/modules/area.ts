/*
 * Answers the city search by filtering the city list on the name sent.
 */
import type * as api from '../../src/api/area'
import { holds } from '../core/paging'
import type { Answers } from '../core/types'
import { cities } from '../data/partners'

export default {
  '/area/findCitysByName': ({ name }) => cities.filter((city) => holds(city, name, 'name')),
} satisfies Answers<typeof api>
