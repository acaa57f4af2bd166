import { api } from '#/net/client'
import { type Keyed, newPress } from '#/net/requestHeaders'
import type { BusinessArchive } from '#/settings/account/rules/archives'
import { type ErasureScope, erasureBody } from './rules/erasure'

interface ExportJob {
  id: string
  rowCount: number
}

/** A list of the shop's data as a spreadsheet. */
export async function exportEntity(entity: string): Promise<{ job: ExportJob; csv: string }> {
  const job = await api.ask<ExportJob>('/data/exports', { entity, format: 'csv' })
  return { job, csv: await api.getText(`/data/exports/${job.id}/download`) }
}

/** Mails a code that counts for this deletion alone. */
export const sendErasureCode = (
  scope: ErasureScope,
): Promise<{ phoneCodeRequired?: boolean | null }> => api.ask('/auth/erasure/code', { scope })

/** Where the answer gets lost, whoever pressed asks whether the account is still there. */
const withBody = async (body: object) => ({ ...(await newPress()), body: JSON.stringify(body) })

export const deleteMyAccount = async (code: string, phoneCode?: string): Promise<unknown> =>
  api.del('/auth/users/me', await withBody(erasureBody(code, phoneCode)))

export const deleteBusinessData = async (
  businessId: string,
  code: string,
  confirmName: string,
  phoneCode?: string,
): Promise<unknown> =>
  api.del(
    `/auth/businesses/${businessId}/data`,
    await withBody(erasureBody(code, phoneCode, confirmName)),
  )

/** A deleted business of this person whose books are kept. */
export interface ArchivedBusiness extends BusinessArchive {
  id: string
  gstin?: string | null
  deletedAt: string
  financialYears: readonly string[]
  expiresAt: string
}

export const myArchives = (): Promise<{ items: ArchivedBusiness[] }> =>
  api.get('/business-archive/mine')

export const askRestore = (
  archiveId: string,
  targetBusinessId: string,
  keyed: Keyed,
): Promise<unknown> =>
  api.post(
    `/business-archive/${encodeURIComponent(archiveId)}/restore-request`,
    { targetBusinessId },
    keyed,
  )
