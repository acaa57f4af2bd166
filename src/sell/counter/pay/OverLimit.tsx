/*
 * Tells why a sale on credit is stopped and, where the payment allows it, takes a reason for going
 * on. The reason doubles as the switch: null is off, while any string, even an empty one, is on.
 * Turning the switch off therefore drops the reason, and whether its text is good enough is judged
 * outside this component.
 */
import { tr } from '#/i18n/tr'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'
import { Words } from '#/sell/till/parts/Words'
import { TickRow } from './TickRow'
import type { Payment } from './usePayment'

/** The customer owes more than the shop allows, or pays late; the owner may sell all the same. */
export function OverLimit({ pay }: { pay: Payment }) {
  const t = useTheme()
  const { creditStop, creditReason, setCreditReason } = pay
  if (!creditStop) return null
  return (
    <>
      <Words tone="danger">{creditStop.words}</Words>
      {creditStop.mayGoOn && (
        <TickRow
          label={tr('Bill anyway')}
          value={creditReason !== null}
          on={tr('On')}
          off={tr('Off')}
          onChange={(isOn) => setCreditReason(isOn ? '' : null)}
        />
      )}
      {creditStop.mayGoOn && creditReason !== null && (
        <TextField
          t={t}
          name=""
          placeholder={tr('Why? (kept on the bill)')}
          maxLength={240}
          value={creditReason}
          onChangeText={setCreditReason}
        />
      )}
    </>
  )
}
