import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { CustomerField } from '#/documents/parts/CustomerField'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'
import { listMandiLots } from '#/desks/mandi/client'
import { Answer } from '#/desks/kit/Answer'
import { Line } from '#/desks/mandi/parts/Line'
import { canSellLot } from '#/desks/mandi/rules/lotRules'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import { rateUnitsFor } from '#/desks/mandi/rules/rateUnits'
import { restOf } from '#/desks/mandi/rules/saleEntry'
import type { MandiLot } from '#/desks/mandi/types/lots'
import { SaleFields } from './SaleFields'
import { SaleProblem } from './SaleProblem'
import { isTyped, type Saved, startOf, useSale } from './useSale'
import { lotWord } from '#/desks/mandi/rules/lotWord'

const RECENT = 6

interface QuickFloorProps {
  /** Leaves the auction. */
  onBack: () => void
  onSold: () => void
}

function toldOf({ sale, buyer, quantity }: Saved, lot: MandiLot): string {
  return isQueued(sale)
    ? trf('Saved on this phone: {0} {1} to {2}', quantity, lot.unit, buyer.name)
    : trf(
        '{0}: {1} {2} to {3} for {4}',
        lotWord(lot.lotNo),
        sale.quantity,
        sale.unit,
        sale.buyerName ?? buyer.name,
        formatPaise(sale.amountPaise),
      )
}

/** Sells one called lot after the other, without leaving the auction. */
export function QuickFloor({ onBack, onSold }: QuickFloorProps) {
  const load = useLoad(() => listMandiLots({ status: 'open' }))
  useReloadOnceSent(load.reload)
  const [calledId, setCalledId] = useState<string | null>(null)
  const [recent, setRecent] = useState<readonly string[]>([])
  // Without a connection the list is an old one, in which a lot may be sold out meanwhile.
  const open = load.data?.items.filter(({ status }) => canSellLot(status)) ?? []
  const lot = open.find(({ id }) => id === calledId) ?? null

  const sale = useSale({
    lot,
    start: startOf(null),
    onSaved: (saved) => {
      if (lot) setRecent((now) => [toldOf(saved, lot), ...now].slice(0, RECENT))
      void load.reload()
      onSold()
    },
  })
  const { change, entry } = sale
  useAskedBack(isTyped(sale), onBack)
  const called = lot && `${lot.id} ${lot.leftQty}`
  useEffect(() => {
    if (!lot) return
    const isOffered = rateUnitsFor(lot.unit).includes(entry.rateUnit)
    change({ ...restOf(lot), ...(!isOffered && { rateUnit: 'LOT' }) })
    // What is left of the lot that is called decides; typing does not.
  }, [called]) // oxlint-disable-line react/exhaustive-deps

  return (
    <>
      <Section>{tr('Quick auction floor')}</Section>
      <FormLabel>{tr('Lot being called')}</FormLabel>
      <Answer load={load} rows={2}>
        {() =>
          open.length === 0 ? (
            <Note>{tr('No lot is waiting to be sold')}</Note>
          ) : (
            open.map((one) => (
              <Line
                key={one.id}
                title={dotted([lotWord(one.lotNo), one.produce])}
                sub={dotted([one.farmerName, `${qtyShown(one.leftQty)} ${one.unit}`])}
                {...(one.id === calledId && { tag: { label: tr('Selected'), tone: 'done' } })}
                onPress={() => setCalledId(one.id)}
              />
            ))
          )
        }
      </Answer>
      <View style={styles.buyer}>
        <CustomerField value={sale.buyer} onChange={sale.setBuyer} disabled={sale.busy} />
      </View>
      <Card gap={12}>
        <SaleFields sale={sale} unit={lot?.unit ?? null} />
      </Card>
      <SaleProblem problem={sale.problem} />
      <Btn
        label={sale.busy ? tr('Saving…') : tr('Save sale')}
        disabled={sale.busy}
        onPress={() => void sale.save(todayIso())}
      />
      <View style={styles.recent}>
        {recent.map((words, at) => (
          <Words key={`${recent.length - at} ${words}`}>{words}</Words>
        ))}
      </View>
    </>
  )
}

const styles = StyleSheet.create({ buyer: { marginBottom: 12 }, recent: { gap: 2, marginTop: 8 } })
