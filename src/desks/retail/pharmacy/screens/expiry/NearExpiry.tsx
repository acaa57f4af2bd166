/*
 * Lists the stock that expires within a chosen number of days, grouped by supplier, and turns
 * ticked batches into draft returns. The chosen window drives the load, and the answer feeds both
 * the cards and a lookup by batch id. Ticks and typed quantities sit in one useExpiryReturns
 * object that is handed down to each card, so one press of the button at the end drafts the picks
 * of several suppliers together. Ticks, hint and button appear only for a user who may make return
 * drafts.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { useFirst } from '#/books/reports/parts/useFirst'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { ToReturns } from '#/masters/stock/parts/ToReturns'
import { useExpiryReturns } from '#/masters/stock/parts/useExpiryReturns'
import { canGoBack } from '#/masters/stock/rules/canGoBack'
import { Chips } from '#/ui/compact/Chips'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { useHeld } from '#/ui/page/leaving'
import { useLoad } from '#/ui/page/useLoad'
import { Answer } from '#/desks/kit/Answer'
import { useDesk } from '#/desks/kit/Desk'
import {
  draftExpiryReturns,
  type ExpiringFromSupplier,
  getNearExpiry,
} from '#/desks/retail/pharmacy/client'
import { BatchRow } from './BatchRow'

/**
 * Kept as text because the same values serve as chip keys. They become numbers only when the load
 * asks the server.
 */
const WINDOWS = ['30', '60', '90', '180'] as const

/**
 * Flattens all suppliers into one lookup by batch id. The empty default covers the time before an
 * answer is there, and if an id came twice the later batch would win.
 */
const batchesIn = (suppliers: readonly ExpiringFromSupplier[] = []) =>
  new Map(suppliers.flatMap(({ batches }) => batches).map((batch) => [batch.batchId, batch]))

/** What expires soon, and the way back to the distributor who brought it. */
export function NearExpiry() {
  const [days, setDays] = useState<(typeof WINDOWS)[number]>('90')
  // A change of days makes a new load, because days is its dependency.
  const load = useLoad(() => getNearExpiry(Number(days)), [days])
  // The hook is given the reload of this list, so it can fetch the stock afresh.
  const returns = useExpiryReturns(load.reload, draftExpiryReturns)
  const { picked, quantities, busy, draft, outcome } = returns
  const { open, leads } = useDesk()
  const mayReturn = useMayDo('POST /pharmacy/near-expiry/return-drafts')
  const batches = batchesIn(load.data?.items)
  // Every picked batch must pass canGoBack with its own typed text, so one bad quantity blocks the
  // whole draft. With nothing picked this is true as well, which is why the button also tests
  // picked.size === 0. A picked id that is not in the loaded answer is judged with undefined
  // stock.
  const isReady = [...picked].every((id) =>
    canGoBack(quantities[id], batches.get(id)?.quantityInStock),
  )
  // Ticks count as typed work from the first one on. With none left the hold is null again.
  useHeld(picked.size > 0 ? 'typed' : null)
  return (
    <>
      <Chips
        label={tr('Near expiry')}
        items={WINDOWS.map((key) => ({ key, label: trf('{0} days', key) }))}
        value={days}
        onChange={setDays}
      />
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <Card>
                <Body>{tr('No stock expires in this time.')}</Body>
              </Card>
            )}
            {items.map((supplier) => (
              <Brought
                key={supplier.supplierId ?? ''}
                supplier={supplier}
                returns={returns}
                mayReturn={mayReturn}
              />
            ))}
            {mayReturn && items.length > 0 && picked.size === 0 && (
              <Body dim style={styles.hint}>
                {tr('Tick the batches that go back to their distributor.')}
              </Body>
            )}
            {/* Where the press was: the top of a long list is out of sight. */}
            {outcome !== '' && <Note tone="accent">{outcome}</Note>}
            {returns.hasDrafts && (
              <ToReturns
                onOpen={
                  leads({ name: 'notes' })
                    ? () => open({ name: 'notes', initialTab: 'debit' })
                    : undefined
                }
              />
            )}
            {mayReturn && items.length > 0 && (
              <Btn
                label={
                  picked.size === 1
                    ? tr('Make 1 draft return')
                    : trf('Make {0} draft returns', picked.size)
                }
                busy={busy}
                disabled={picked.size === 0 || !isReady}
                onPress={() => void draft([...picked].map((key) => ({ kind: 'batch', key })))}
              />
            )}
          </>
        )}
      </Answer>
    </>
  )
}

interface BroughtProps {
  /**
   * The supplier id can be missing: the card then takes '' as its key. An empty name is replaced
   * by the words that no purchase bill was found.
   */
  supplier: ExpiringFromSupplier
  /**
   * The same object that NearExpiry reads for its button, not a copy for each card.
   */
  returns: ReturnType<typeof useExpiryReturns>
  mayReturn: boolean
}

/** What one distributor brought. */
function Brought({ supplier: { supplierName, batches }, returns, mayReturn }: BroughtProps) {
  const { picked, quantities, toggle, type } = returns
  // Each card cuts its own list here. The quantity check in NearExpiry runs over all loaded
  // batches, so it does not depend on which rows are drawn.
  const { first, more } = useFirst(batches, 30)
  return (
    <Card>
      <Body strong>{supplierName || tr('No purchase bill found')}</Body>
      {first.map((batch) => (
        <BatchRow
          key={batch.batchId}
          batch={batch}
          mayReturn={mayReturn}
          on={picked.has(batch.batchId)}
          onToggle={() => toggle(batch.batchId)}
          quantity={quantities[batch.batchId] ?? ''}
          onQuantity={(text) => type(batch.batchId, text)}
        />
      ))}
      {more}
    </Card>
  )
}

const styles = StyleSheet.create({ hint: { marginBottom: 8 } })
