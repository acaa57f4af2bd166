import { api } from '#/net/client'

/** What the signed-in person chose for one purpose. */
export interface ConsentRow {
  code: string
  granted: boolean
  /** The notice has changed since; the agreement no longer counts. */
  restatementNeeded: boolean
  /** The notice that the person agreed to. */
  noticeVersion: string
}

/** A purpose in the server's own words. */
export interface ConsentNotice {
  code: string
  title: string
  purpose: string
  dataCollected: string[]
  /** Empty when nobody else receives it. */
  sharedWith: string[]
  ifDeclined: string
  required: boolean
  active?: boolean
}

export const getConsent = () =>
  api.get<{ state: ConsentRow[]; notices: ConsentNotice[] }>('/consent')

export const setConsent = (purposeCode: string, granted: boolean): Promise<unknown> =>
  api.put('/consent', { purposeCode, granted })

export const aiConsentGranted = (rows: readonly ConsentRow[]): boolean =>
  rows.some(
    ({ code, granted, restatementNeeded }) =>
      code === 'AI_PROCESSING' && granted && !restatementNeeded,
  )
