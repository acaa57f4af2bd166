import { useCallback, useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Chips } from '#/ui/compact/Chips'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { askToLeave } from '#/ui/page/useAskedBack'
import { useLoad } from '#/ui/page/useLoad'
import { Line } from '#/desks/retail/parts/Line'
import { Loaded } from '#/desks/retail/parts/Loaded'
import {
  type ClaimArea,
  type CreditClaims,
  type CreditMode,
  getCreditClaims,
  removeCreditReceipt,
} from '#/desks/retail/pharmacy/care/client'
import { useBooking } from '#/ui/page/useBooking'
import { Claim } from './Claim'

const returnsWaiting = (count: number): string =>
  count === 1 ? trf('{0} return waiting', count) : trf('{0} returns waiting', count)

interface SupplierCreditProps {
  /** The trade whose returns these are. */
  base?: ClaimArea
  onTyped?: (isTyped: boolean) => void
}

type View = 'waiting' | 'all'

/** What distributors still owe for goods that went back. */
export function SupplierCredit({ base = 'pharmacy', onTyped }: SupplierCreditProps) {
  const [view, setView] = useState<View>('waiting')
  const [openId, setOpenId] = useState<string | null>(null)
  const [isTyped, setTyped] = useState(false)
  const [mode, setMode] = useState<CreditMode>('CREDIT_NOTE')
  const load = useLoad(() => getCreditClaims(view === 'waiting', base), [view, base])

  const tell = useCallback(
    (typed: boolean) => {
      setTyped(typed)
      onTyped?.(typed)
    },
    [onTyped],
  )
  const leaving = (go: () => void) => () => {
    const leave = () => {
      tell(false)
      go()
    }
    if (isTyped) askToLeave(leave)
    else leave()
  }

  const askToRemove = (id: string) =>
    alert(tr('Remove this credit?'), undefined, [
      { text: tr('Keep'), style: 'cancel' },
      { text: tr('Remove'), style: 'destructive', onPress: () => void remove(id) },
    ])
  const { book } = useBooking({
    form: 'remove supplier credit',
    doing: tr('note this credit'),
    failed: tr('That did not work'),
  })
  async function remove(id: string): Promise<void> {
    await book((keyed) => removeCreditReceipt(id, base, keyed), { step: id })
    await load.reload()
  }
  return (
    <>
      <Body strong>{tr('Credit from distributors')}</Body>
      <Body dim>
        {tr(
          'Each return you sent to a distributor, and the credit they have given back. Note it here when the credit note, refund or set-off arrives. This only keeps track: your books are not changed.',
        )}
      </Body>
      <Chips<View>
        label={tr('Credit from distributors')}
        items={[
          { key: 'waiting', label: tr('Still waiting') },
          { key: 'all', label: tr('All returns') },
        ]}
        value={view}
        style={styles.views}
        onChange={(next) => leaving(() => setView(next))()}
      />
      <Loaded load={load}>
        {({ totals, suppliers, items }) => (
          <>
            <Note tone="accent">
              {`${trf('{0} still to come from distributors', formatPaise(totals.outstandingPaise))} · ${returnsWaiting(totals.claims)}`}
            </Note>
            <BySupplier suppliers={suppliers} />
            {items.length === 0 && (
              <Body dim>{tr('No purchase return is waiting for credit.')}</Body>
            )}
            {items.map((claim) => (
              <Claim
                key={claim.debitNoteId}
                claim={claim}
                base={base}
                isOpen={openId === claim.debitNoteId}
                mode={mode}
                onMode={setMode}
                onOpen={leaving(() => setOpenId(claim.debitNoteId))}
                onTyped={tell}
                onChanged={() => void load.reload()}
                onClose={() => setOpenId(null)}
                onRemove={askToRemove}
              />
            ))}
          </>
        )}
      </Loaded>
    </>
  )
}

const BySupplier = ({ suppliers }: Pick<CreditClaims, 'suppliers'>) =>
  suppliers.length === 0 ? null : (
    <Card>
      {suppliers.map(({ supplier, claims, outstandingPaise }, at) => (
        <Line
          key={at}
          first={at === 0}
          title={supplier || '—'}
          sub={returnsWaiting(claims)}
          right={formatPaise(outstandingPaise)}
        />
      ))}
    </Card>
  )

const styles = StyleSheet.create({ views: { marginTop: 14 } })
