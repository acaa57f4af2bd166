/*
 * Lists the schemes of the brands under a row of status chips, with totals, an add form and the
 * standing discounts around them. The picked status is the one piece of state: it feeds both the
 * read call and the question given to Register. What is read comes back through renderSummary for
 * the totals and renderEntry for the single schemes, each of which Row draws.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import {
  type BrandScheme,
  type BrandSchemes as SchemeList,
  listBrandSchemes,
} from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { KV } from '#/ui/doc/KV'
import { Register } from '#/desks/kit/Register'
import { AddForm } from './AddForm'
import { BrandDiscounts } from './BrandDiscounts'
import { Row } from './Row'

/**
 * Shows the totals as they come in the summary, with nothing added up here. The overdue line is
 * left out at 0, and a brand is listed only while it owes more than 0 paise.
 */
function Summary({ summary }: Pick<SchemeList, 'summary'>) {
  const { owedPaise, receivedPaise, overdueCount, brands } = summary
  return (
    <Card gap={4}>
      <KV strong label={tr('Brands owe you')} value={formatPaise(owedPaise)} />
      <KV label={tr('Received so far')} value={formatPaise(receivedPaise)} />
      {overdueCount > 0 && <KV label={tr('Past their last day')} value={String(overdueCount)} />}
      {brands
        .filter((brand) => brand.owedPaise > 0)
        .map((brand) => (
          <KV key={brand.brandName} label={brand.brandName} value={formatPaise(brand.owedPaise)} />
        ))}
    </Card>
  )
}

/** What brands have promised the shop beyond their invoices, and what they always take off. */
export function BrandSchemes() {
  // The All chip has no status of its own, so read passes undefined for it and listBrandSchemes
  // gets no filter; OPEN is passed on as it is.
  const [status, setStatus] = useState<BrandScheme['status'] | ''>('')
  return (
    <Register
      read={() => listBrandSchemes(status || undefined)}
      question={[status]}
      offline={tr('Brand schemes need the internet.')}
      top={
        <>
          <Chips
            options={[
              ['', tr('All')],
              ['OPEN', tr('Not claimed yet')],
              ['CLAIMED', tr('Claimed')],
              ['RECEIVED', tr('Received')],
              ['LAPSED', tr('Lapsed')],
            ]}
            value={status}
            onChange={setStatus}
          />
          <BrandDiscounts />
        </>
      }
      add={{ label: tr('Add a scheme'), form: <AddForm /> }}
      empty={{
        title: tr('No scheme recorded yet'),
        body: tr(
          'No scheme recorded yet. Press Add a scheme when a brand promises you a scheme or cashback.',
        ),
      }}
      renderSummary={({ summary }) => <Summary summary={summary} />}
      renderEntry={(scheme) => <Row key={scheme.id} scheme={scheme} />}
    />
  )
}
