import { type ReactNode, useState } from 'react'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import type { Customer } from '#/store/records/Customer'
import type { Product } from '#/store/records/Product'
import { findLocalCustomer, findLocalProduct } from '#/sell/bill/localFinders'
import { ItemSheet } from './ItemSheet'
import { PartySheet } from './PartySheet'
import { refusalFix, type RefusalFix } from './rules/refusalFix'

/** The records that a refused document names, by their ids here or on the server. */
export interface FixRefs {
  partyId?: string | null | undefined
  itemIds?: readonly (string | null | undefined)[] | undefined
}

type Found =
  | { fix: RefusalFix; party: Customer; item?: undefined }
  | { fix: RefusalFix; item: Product; party?: undefined }

type FixTarget = Found & {
  /** As a rule the document's save once more; runs when the record has reached the server. */
  again: () => void
}

const LACKS: Readonly<Record<string, (item: Product) => boolean>> = {
  hsn: ({ hsnCode }) => !hsnCode,
  gstRate: ({ gstRateBps }) => gstRateBps === null,
  unit: ({ unit }) => !unit,
}

/** The first of the items that lacks the field, else the first one at all. */
export async function itemMissing(
  itemIds: NonNullable<FixRefs['itemIds']>,
  field: RefusalFix['field'],
): Promise<Product | null> {
  const ids = itemIds.flatMap((id) => id || [])
  const found = (await Promise.all(ids.map(findLocalProduct))).filter((item) => item !== null)
  return found.find((item) => LACKS[field]?.(item)) ?? found[0] ?? null
}

async function targetOf(message: string, { partyId, itemIds }: FixRefs): Promise<Found | null> {
  const fix = refusalFix(message)
  if (fix?.record === 'party') {
    const party = partyId ? await findLocalCustomer(partyId) : null
    return party && { fix, party }
  }
  const item = fix && itemIds ? await itemMissing(itemIds, fix.field) : null
  return fix && item && { fix, item }
}

export function fixLabel(
  { record }: RefusalFix,
  party: Pick<Customer, 'type'> | null | undefined,
): string {
  if (record === 'item') return tr('Fix item')
  return party?.type === 'VENDOR' ? tr('Fix supplier') : tr('Fix customer')
}

export interface RecordFix {
  /** Tells of a refusal, with a way out where there is one. */
  refuse: (title: string, message: string, refs: FixRefs, then: () => void) => Promise<void>
  /** Opens the way out at once. */
  fixNow: (message: string, refs: FixRefs, then: () => void) => Promise<void>
  /** Belongs somewhere on the screen. */
  sheet: ReactNode
}

/** Leads from a refused document to the record that lacks something, and back to the document. */
export function useRecordFix(): RecordFix {
  const [target, setTarget] = useState<FixTarget | null>(null)

  const close = () => setTarget(null)
  const saved = (_record: unknown, serverId: string | null) => {
    close()
    if (serverId) target?.again()
    else {
      alert(
        tr('Saved on this phone'),
        tr('It has not reached the server yet. Try again once it has synced.'),
      )
    }
  }
  const fix = target?.fix
  const sheet = { visible: true, onClose: close, onSaved: saved }

  return {
    refuse: async (title, message, refs, then) => {
      const found = await targetOf(message, refs).catch(() => null)
      if (!found) {
        alert(title, message)
        return
      }
      alert(title, message, [
        { text: tr('Not now'), style: 'cancel' },
        {
          text: fixLabel(found.fix, found.party),
          onPress: () => setTarget({ ...found, again: then }),
        },
      ])
    },
    fixNow: async (message, refs, then) => {
      const found = await targetOf(message, refs).catch(() => null)
      if (found) setTarget({ ...found, again: then })
      else alert(tr('Nothing to fix here'), message)
    },
    sheet: target && (
      <>
        {fix?.record === 'party' && (
          <PartySheet {...sheet} focus={fix.field} party={target.party} />
        )}
        {fix?.record === 'item' && <ItemSheet {...sheet} focus={fix.field} item={target.item} />}
      </>
    ),
  }
}
