export interface Position {
  longitude: number
  latitude: number
}

/** Where the phone is, in the map's coordinates (GCJ-02). Rejects when that can't be told. */
export async function getPosition(): Promise<Position> {
  throw { errMsg: 'getLocation:fail' }
}
