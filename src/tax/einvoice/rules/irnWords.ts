/*
 * Turns the IRN state and the reason for having none into label keys. They come back untranslated,
 * so callers pass them through tr.
 */
import { trk } from '#/i18n/tr'
import type { EInvoiceRow, PortalMode } from '../client'

/**
 * A missing mode counts as not live, so a bill is called a sample unless it is plainly marked
 * 'live'.
 */
export const isLive = (mode: PortalMode | null | undefined): boolean => mode === 'live'

/** Whether a bill's IRN is a sample is told by how that one was made, not by the login of today. */
export function irnWords({ irnStatus, irnMode }: EInvoiceRow): string {
  switch (irnStatus) {
    case 'generated':
      return isLive(irnMode) ? trk('Reported') : trk('Sample IRN')
    case 'pending':
      return trk('Not reported')
    case 'cancelled':
      return trk('IRN cancelled')
    case 'not_applicable':
      return trk('Not required')
    default:
      // A state without words of its own is shown as it came.
      return irnStatus
  }
}

export function noIrnWords(reason: string | null): string {
  switch (reason) {
    case 'NO_BUYER_GSTIN':
      return trk('This bill is to a customer without a GSTIN, so it does not need an IRN.')
    case 'NO_GST':
      return trk('This bill has no GST on it, so it does not need an IRN.')
    case 'TURNOVER_UNKNOWN':
      return trk(
        'Set your yearly turnover under Menu › Tax & preferences to know whether this bill needs an IRN.',
      )
    // Also reached with null or an unfamiliar reason, which then reads as being below the
    // threshold.
    default:
      return trk(
        'This invoice does not need an IRN — the business is below the e-invoicing threshold.',
      )
  }
}
