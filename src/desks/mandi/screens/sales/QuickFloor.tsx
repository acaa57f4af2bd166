import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Lines } from '#/desks/kit/Lines'
import { PartyField } from '#/desks/kit/PartyField'
import { listMandiLots } from '#/desks/mandi/client'
import { canSellLot } from '#/desks/mandi/rules/lotRules'
import { lotWord } from '#/desks/mandi/rules/lotWord'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import { tr, trf } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { SaleFields } from './SaleFields'
import { useSaleForm } from './useSaleForm'

const RECENT = 6

/** Sells one called lot after the other, without leaving the auction. */
export function QuickFloor() {
  const load = useLoad(() => listMandiLots({ status: 'open' }))
  const [calledId, setCalledId] = useState<string | null>(null)
  const [recent, setRecent] = useState<readonly string[]>([])
  // Without a connection the list is an old one, in which a lot may be sold out meanwhile.
  const open = load.data?.items.filter(({ status }) => canSellLot(status)) ?? []
  const lot = open.find(({ id }) => id === calledId) ?? null

  const form = useSaleForm(lot, async (sale, sent) => {
    const told = isQueued(sale)
      ? trf(
          'Saved on this phone: {0} {1} to {2}',
          sent.quantity,
          lot?.unit ?? '',
          (await findLocalCustomer(sent.contactId))?.name ?? '—',
        )
      : trf(
          '{0}: {1} {2} to {3} for {4}',
          lotWord(sale.lotNo),
          sale.quantity,
          sale.unit,
          sale.buyerName ?? '—',
          formatPaise(sale.amountPaise),
        )
    setRecent((now) => [told, ...now].slice(0, RECENT))
  })
  return (
    <>
      <Section>{tr('Quick auction floor')}</Section>
      <FormLabel>{tr('Lot being called')}</FormLabel>
      <Answer load={load} rows={2}>
        {() => (
          <Lines
            items={open}
            none={tr('No lot is waiting to be sold')}
            lineOf={({ id, lotNo, produce, farmerName, leftQty, unit }) => ({
              title: dotted([lotWord(lotNo), produce]),
              sub: dotted([farmerName, `${qtyShown(leftQty)} ${unit}`]),
              tag: id === calledId ? { label: tr('Selected'), tone: 'done' } : undefined,
              onPress: () => setCalledId(id),
            })}
          />
        )}
      </Answer>
      <PartyField {...form.of('contactId')} />
      <Card>
        <SaleFields form={form} lot={lot} />
      </Card>
      <FormFoot form={form} label={tr('Save sale')} />
      <View style={{ gap: 2, marginTop: 8 }}>
        {recent.map((words, at) => (
          <Words key={`${recent.length - at} ${words}`}>{words}</Words>
        ))}
      </View>
    </>
  )
}
