import { tr, trf } from '#/i18n/tr'

export interface ArchiveRequest {
  status: 'PENDING' | 'APPROVED' | 'DONE' | 'REJECTED' | 'FAILED'
  /** The shop into which the old business goes. */
  targetBusinessId?: string | null
  imported?: { parties?: number | null; items?: number | null; bills?: number | null } | null
  /** Why it was refused, or failed. */
  reason?: string | null
}

/** A deleted business whose books the server keeps. */
export interface BusinessArchive {
  tradeName?: string | null
  legalName?: string | null
  request?: ArchiveRequest | null
}

export const archiveName = ({ tradeName, legalName }: BusinessArchive): string =>
  tradeName?.trim() || legalName?.trim() || ''

export const mayRestoreArchive = (role: string | null | undefined): boolean => role === 'owner'

export const canAsk = ({ request }: BusinessArchive): boolean =>
  !request || request.status === 'REJECTED' || request.status === 'FAILED'

/** Those of which the owner is still reminded. */
export const cardArchives = <Archive extends BusinessArchive>(
  archives: readonly Archive[] | null | undefined,
): Archive[] => (archives ?? []).filter(({ request }) => request?.status !== 'DONE')

function doneText({ imported, targetBusinessId }: ArchiveRequest, shop: string | null | undefined) {
  const { parties, items, bills } = imported ?? {}
  if ([parties, items, bills].some((count) => typeof count === 'number')) {
    return trf('Done — {0} parties, {1} items, {2} old bills', parties ?? 0, items ?? 0, bills ?? 0)
  }
  return targetBusinessId && shop && targetBusinessId !== shop
    ? tr('Done — brought back into another shop')
    : tr('Done — your old business is back in this shop')
}

/** How far a request has come. */
export function requestText(request: ArchiveRequest, shop?: string | null): string {
  const reason = request.reason?.trim()
  switch (request.status) {
    case 'PENDING':
      return tr('Waiting for Kelmora support')
    case 'APPROVED':
      return tr('Approved — bringing your data back')
    case 'DONE':
      return doneText(request, shop)
    case 'REJECTED':
      return reason ? trf('Not approved: {0}', reason) : tr('Not approved')
    // A newer server may know other ends.
    default:
      return reason
        ? trf('Could not bring it back: {0}', reason)
        : tr('Could not bring it back. Ask again or contact support.')
  }
}
