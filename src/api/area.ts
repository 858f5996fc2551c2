/*
 * Posts an optional name and types the answer as cities.
 */
import { postForList } from './post'

export const areaFindCitysByName = postForList('/area/findCitysByName')<
  { name?: string },
  { code: string; name: string }[]
>
