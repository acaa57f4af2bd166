/*
 * Offers a switch for each kind of document whose usual wording new documents can start with. A
 * kind needs a label here and a wording that is not empty once the language, the seller and the
 * GST setting are worked in. An effect reads the stored choices, and a press changes the screen
 * first and stores the choice after.
 */
import { useEffect, useState } from 'react'
import { NO_SELLER } from '#/billing/sellerProfile'
import { useKeptSeller } from '#/billing/useSeller'
import { tr, trk } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { labelOf } from '#/trade/rules/triLabel'
import type { TradeProfile } from '#/trade/rules/tradeProfile'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import {
  setSuggestedTerms,
  suggestedTermsOn,
  type TermsKind,
  termsOfShop,
} from '#/settings/business/suggestedTerms'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'

/**
 * A kind that is missing here gets no switch, even where the trade has a wording for it.
 */
const LABELS: Readonly<Partial<Record<TermsKind, string>>> = {
  invoice: trk('Invoice'),
  quotation: trk('Quotation'),
  estimate: trk('Estimate'),
  proforma: trk('Proforma'),
  salesOrder: trk('Sales order'),
  challan: trk('Delivery challan'),
  creditNote: trk('Credit note'),
  salesDebitNote: trk('Debit note'),
  purchaseBill: trk('Purchase bill'),
}

/** The trade's usual wording, which new documents on this phone begin with or not. */
export function TermsRows({ terms }: Pick<TradeProfile, 'terms'>) {
  const lang = useLang()
  const includesGst = useBillingPrefs()?.priceIncludesTaxDefault ?? false
  const seller = useKeptSeller() ?? NO_SELLER
  const wordingOf = (kind: TermsKind): string =>
    terms[kind] ? termsOfShop(labelOf(terms[kind], lang), seller, includesGst) : ''
  const [on, setOn] = useState<ReadonlySet<TermsKind>>(new Set())
  // Holds the kinds without a switch too, since `setSuggestedTerms` is given the full list.
  const all = Object.keys(terms) as TermsKind[]
  // A restaurant that takes credit has nothing to say on its bills, and no switch for it.
  const kinds = all.filter((kind) => LABELS[kind] !== undefined && wordingOf(kind) !== '')
  // `kinds` is a new array on every render and would run the effect each time. The joined string,
  // such as 'invoice estimate', changes only when the kinds or their order do.
  const asked = kinds.join(' ')
  useEffect(() => {
    let isWanted = true
    const read = async () => {
      const known = asked.split(' ') as TermsKind[]
      // The answers keep the order of the questions, so the index pairs them: [true, false] for
      // invoice and estimate leaves only invoice on.
      const answers = await Promise.all(known.map(suggestedTermsOn))
      if (isWanted) setOn(new Set(known.filter((_, at) => answers[at])))
    }
    void read()
    // Answers that arrive after the kinds changed or the rows went away are dropped, so they
    // cannot overwrite newer ones.
    return () => {
      isWanted = false
    }
  }, [asked])
  // Stands below the hooks, which React needs to run in the same order on every render.
  if (kinds.length === 0) return null

  const turn = (kind: TermsKind, isOn: boolean) => {
    setOn((now) => new Set(isOn ? [...now, kind] : [...now].filter((one) => one !== kind)))
    void setSuggestedTerms(kind, isOn, all)
  }
  return (
    <>
      <Section>{tr('Terms on your documents')}</Section>
      <Card guide="printSettings.terms">
        <Body dim>
          {tr(
            'The wording shops like yours usually print. Switch on to start new documents with it; you can still change it on each one.',
          )}
        </Body>
        {kinds.map((kind, at) => (
          <ToggleRow
            key={kind}
            first={at === 0}
            label={tr(LABELS[kind] ?? '')}
            sub={wordingOf(kind)}
            value={on.has(kind)}
            onChange={(isOn) => turn(kind, isOn)}
          />
        ))}
      </Card>
    </>
  )
}
