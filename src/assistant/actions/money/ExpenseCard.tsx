/*
 * Books an expense from an amount, a purpose, a payee, a means of payment and, where they apply, a
 * vehicle and a site. Each field starts from what was said, is kept with the card and can be
 * corrected while the card is live. The same values go either to `saveExpense` on Save or into a
 * copy of the action for the full form, so neither way loses a correction.
 */
import { rupeesToPaise } from '#/billing/units'
import type { PaidBy, PreparedOf } from '#/assistant/rules/preparedAction'
import { ProjectCharge } from '#/desks/projects/parts/ProjectCharge'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import type { MoneyCardProps } from '../parts/cardProps'
import { useKept } from '../parts/useKept'
import { AmountInput } from './parts/AmountInput'
import { Ending } from './parts/Ending'
import { HowPaid } from './parts/HowPaid'
import { amountText } from './rules/amountText'
import { cardOfflineWord } from './rules/cardOfflineWord'
import { saveExpense } from './saves/saveMoney'
import { useMoneySave } from './useMoneySave'

interface ExpenseCardProps extends MoneyCardProps {
  p: PreparedOf<'expense'>
}

export function ExpenseCard(props: ExpenseCardProps) {
  const { p, declined, onDecline, onOpenDoc, onOpenForm } = props
  const { expense } = p
  const [amount, setAmount] = useKept('amount', () => amountText(expense.amountPaise))
  const [what, setWhat] = useKept('what', () => expense.what ?? '')
  // The name of a recognised party comes first, then the name as it was spoken, then an empty
  // field. From here on it is plain text.
  const [paidTo, setPaidTo] = useKept(
    'paid to',
    () => expense.party?.name ?? expense.spokenParty ?? '',
  )
  // The field for it is shown only if a vehicle was named at the start. That is read from the
  // action and not from the typed text, so the field stays when it is cleared.
  const [vehicle, setVehicle] = useKept('vehicle', () => expense.vehicleNo ?? '')
  const [siteId, setSiteId] = useKept('site', () => expense.siteId ?? '')
  const [mode, setMode] = useKept<PaidBy>('mode', () => expense.paidBy ?? 'CASH')
  const money = useMoneySave(props, 'guide expense')
  const { live, online } = money
  const amountPaise = rupeesToPaise(amount)

  const save = () =>
    void money.book(async (context) => {
      // The 0 satisfies the type; an empty or zero amount already has the notice below.
      const paid = { amountPaise: amountPaise ?? 0, party: paidTo, source: mode }
      const said = await saveExpense({ ...paid, category: what, vehicle, siteId }, context)
      // `said` is added only when the save returned words of its own, such as whom the money paid;
      // otherwise the result has no such key.
      return { name: what.trim(), ...(said && { said }) }
    })
  const notice = amountPaise ? null : tr('Type the amount.')
  // `ProjectCharge` is given no switch for being editable, so its handler checks `live` itself.
  // The form gets `party: null` with the payee as spoken text, because the typed name need no
  // longer be that of the recognised party.
  return (
    <Card gap={10}>
      <AmountInput value={amount} live={live} onChange={setAmount} />
      <Input placeholder={tr('What for')} value={what} onChangeText={setWhat} editable={live} />
      <Input placeholder={tr('Paid to')} value={paidTo} onChangeText={setPaidTo} editable={live} />
      {expense.vehicleNo && (
        <Input
          placeholder={tr('Vehicle no.')}
          value={vehicle}
          onChangeText={setVehicle}
          editable={live}
        />
      )}
      <HowPaid value={mode} live={live} onChange={setMode} />
      {money.isNew && !money.isReplaced && (
        <ProjectCharge value={siteId} onChange={(id) => live && setSiteId(id)} />
      )}
      <Ending
        money={money}
        notice={online ? notice : cardOfflineWord(p.action)}
        declined={declined}
        saveLabel={tr('Save')}
        onSave={save}
        onDecline={onDecline}
        formLabel={tr('Open the form')}
        onOpenForm={() =>
          onOpenForm({
            ...p,
            expense: {
              amountPaise,
              what,
              party: null,
              spokenParty: paidTo,
              paidBy: mode,
              vehicleNo: vehicle,
              siteId,
            },
          })
        }
        onOpenDoc={onOpenDoc}
        tell={() => tr('Saved.')}
      />
    </Card>
  )
}
