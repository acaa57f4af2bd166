import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Line } from '#/desks/retail/parts/Line'
import type { ClaimArea, CreditClaim, CreditMode } from '#/desks/retail/pharmacy/care/client'
import { claimWords, CREDIT_WAYS } from '#/desks/retail/pharmacy/rules/claims'
import { CreditForm } from './CreditForm'

interface ClaimProps {
  claim: CreditClaim
  base: ClaimArea
  /** Its form is. */
  isOpen: boolean
  /** Stays as chosen for the next return: a distributor's papers come in one envelope. */
  mode: CreditMode
  onMode: (mode: CreditMode) => void
  onOpen: () => void
  onTyped: (isTyped: boolean) => void
  onChanged: () => void
  onClose: () => void
  onRemove: (receiptId: string) => void
}

/** One return, with what came back for it. */
export function Claim({ claim, isOpen, onOpen, onRemove, ...form }: ClaimProps) {
  const { supplier, debitNoteNumber, date, expiry, status, daysWaiting, receipts } = claim
  const isSettled = status === 'SETTLED'
  return (
    <Card>
      <Line
        first
        title={`${supplier || '—'} · ${debitNoteNumber || '—'}`}
        sub={dotted([
          shortDate(date),
          expiry && tr('Expiry return'),
          trf('Return {0}', formatPaise(claim.totalPaise)),
          trf('Received {0}', formatPaise(claim.receivedPaise)),
          tr(claimWords(status)),
          !isSettled && trf('{0} days', daysWaiting),
        ])}
        right={formatPaise(claim.outstandingPaise)}
      />
      {receipts.map(({ id, receivedOn, amountPaise, mode, reference }) => {
        const way = CREDIT_WAYS.find(([key]) => key === mode)
        return (
          <Line
            key={id}
            title={`${shortDate(receivedOn)} · ${formatPaise(amountPaise)}`}
            sub={dotted([way ? tr(way[1]) : mode, reference])}
            right={tr('Remove')}
            onPress={() => onRemove(id)}
          />
        )
      })}
      {!isSettled && !isOpen && (
        <View style={styles.note}>
          <Btn small label={tr('Note credit received')} onPress={onOpen} />
        </View>
      )}
      {!isSettled && isOpen && <CreditForm claim={claim} {...form} />}
    </Card>
  )
}

const styles = StyleSheet.create({ note: { flexDirection: 'row', marginTop: 6 } })
