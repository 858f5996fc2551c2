/*
 * Tells the app which version is on offer and serves a dummy package to download. The version
 * lives in the company data: a post to the demo address changes it, and the next version call
 * reports the change.
 */
import { setTimeout as wait } from 'node:timers/promises'
import type * as api from '../../src/api/version'
import { sendJson, type RawAnswers } from '../core/server'
import type { Answers } from '../core/types'

/**
 * Makes 25 parts of 60,000 bytes, about a second in all. The size must divide evenly, since the
 * header promises exactly this length.
 */
const packageSize = 1_500_000
const parts = 25

export default {
  '/V5/appVersion/getNewVersion': (_, { data: { appVersion }, origin }) => {
    // Relative addresses are resolved against the caller's origin; an unset one is passed on as it
    // is.
    const here = (address: string) => address && new URL(address, origin).href
    return {
      ...appVersion,
      downloadUrl: here(appVersion.downloadUrl),
      hotPatchUrl: here(appVersion.hotPatchUrl),
      hotPatchIosUrl: here(appVersion.hotPatchIosUrl),
    }
  },
} satisfies Answers<typeof api>

export const outside: RawAnswers = {
  /**
   * Offers another version than the installed one:
   * {"version": "4.7.8", "status": 1, "updateWay": 2, "upgradationType": 2}. Fields left out stay.
   */
  'POST /demo/version': ({ body, response, world }) => {
    sendJson(response, Object.assign(world.company.appVersion, JSON.parse(body.toString())))
  },
  /** A package without content, slow enough to watch its progress. */
  'GET /demo/package.zip': async ({ response }) => {
    response.writeHead(200, { 'content-type': 'application/zip', 'content-length': packageSize })
    // Stops early once the client has gone.
    for (let part = 0; part < parts && !response.destroyed; part++) {
      response.write(Buffer.alloc(packageSize / parts))
      await wait(40)
    }
    response.end()
  },
}
