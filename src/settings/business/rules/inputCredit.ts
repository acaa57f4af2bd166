import { trk } from '#/i18n/tr'

type Translate = (text: string) => string
type Fill = (text: string, ...values: (string | number)[]) => string
type Money = (paise: number) => string

const DAY_MS = 86_400_000
/** An unpaid bill's credit is added back after so many days. */
const PAY_WITHIN_DAYS = 180

/** What a purchase says about the GST paid on it. */
export interface CreditFacts {
  inputGstPaise?: number | null
  /** "scheme", "unregistered", "composition", "late", "owner", or a clause of the law. */
  itcBlockedClause?: string | null
  vendorGstin?: string | null
  billDate: string
  payablePaise?: number | null
  reverseCharge?: boolean | null
  in2b?: string | null
}

export type CreditKind = 'none' | 'blocked' | 'eligible' | 'no_gstin'

/** Why a user marks the credit of a purchase as not claimed. */
export const S17_5_CHOICES = [
  { clause: 'owner', label: trk('My own decision') },
  { clause: '17(5)(a)', label: trk('Motor vehicle, its insurance, servicing or repair') },
  {
    clause: '17(5)(b)(i)',
    label: trk('Food, beverages, outdoor catering, beauty, health or life insurance'),
  },
  { clause: '17(5)(b)(ii)', label: trk('Club, health club or gym membership') },
  { clause: '17(5)(b)(iii)', label: trk('Employee leave or home travel benefit') },
  { clause: '17(5)(c)', label: trk('Works contract or construction of own building') },
  { clause: '17(5)(g)', label: trk('Personal use') },
  { clause: '17(5)(h)', label: trk('Gifts, free samples, lost, stolen or written-off goods') },
] as const

export function creditKind(facts: CreditFacts): CreditKind {
  if (!((facts.inputGstPaise ?? 0) > 0)) return 'none'
  if (facts.itcBlockedClause) return 'blocked'
  return facts.vendorGstin?.trim() ? 'eligible' : 'no_gstin'
}

export function blockedWords(clause: string | null | undefined, tr: Translate): string {
  if (clause === 'scheme') return tr(trk('Your shop is on the 5% scheme without input credit'))
  if (clause === 'unregistered') {
    return tr(trk('Your shop has no GST registration, so this GST is part of what the goods cost'))
  }
  if (clause === 'composition') {
    return tr(
      trk('Your shop is on the composition scheme, so this GST is part of what the goods cost'),
    )
  }
  if (clause === 'owner') return tr(trk('You marked this credit as not claimable'))
  if (clause === 'late') return tr(trk('Entered after the last day to claim its credit'))
  const words = tr(trk('Credit blocked by law (s.17(5))'))
  return clause ? `${words} · ${clause}` : words
}

export function creditLine(facts: CreditFacts, money: Money, tr: Translate, trf: Fill): string {
  const amount = money(facts.inputGstPaise ?? 0)
  switch (creditKind(facts)) {
    case 'none':
      return ''
    case 'eligible':
      return trf(trk('Input credit {0}: eligible, subject to your CA'), amount)
    case 'no_gstin':
      return trf(trk('{0} GST is not claimable: the supplier has no GSTIN'), amount)
    case 'blocked':
      return trf(
        trk('{0} GST is not claimed: {1}'),
        amount,
        blockedWords(facts.itcBlockedClause, tr),
      )
  }
}

/** What to mind so that the credit is not lost. */
export function claimChips(facts: CreditFacts, today: string, tr: Translate, trf: Fill): string[] {
  if (facts.reverseCharge || creditKind(facts) !== 'eligible') return []
  const chips: string[] = []
  if (facts.in2b === 'NOT_YET') {
    chips.push(
      tr(
        trk(
          'Not in 2B yet: the credit can be claimed only once the supplier files it and it shows in your GSTR-2B',
        ),
      ),
    )
  }
  const billDay = facts.billDate.slice(0, 10)
  if ((facts.payablePaise ?? 0) > 0) {
    const age = (Date.parse(today.slice(0, 10)) - Date.parse(billDay)) / DAY_MS
    const left = PAY_WITHIN_DAYS - age
    chips.push(
      left >= 0
        ? trf(
            trk(
              'Pay the supplier within {0} day(s) or the credit must be added back (180-day rule)',
            ),
            left,
          )
        : tr(trk('More than 180 days unpaid: ask your CA whether the credit must be added back')),
    )
  }
  const [year, month] = [Number(billDay.slice(0, 4)), Number(billDay.slice(5, 7))]
  chips.push(
    trf(trk('Last date to claim this credit: 30 Nov {0}'), String(month >= 4 ? year + 1 : year)),
  )
  return chips
}
