import { post } from './post'

export const areaFindCitysByName = post('/area/findCitysByName')<
  { name?: string },
  { code: string; name: string }[]
>
