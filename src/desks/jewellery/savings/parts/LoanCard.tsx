import { View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Entry } from '#/desks/kit/Entry'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Body } from '#/ui/page/Body'
import { type GirviLoan, payGirvi, releaseGirvi } from '../client'
import { INSTALMENT } from '../rules/boxes'

export function LoanCard({ loan }: { loan: GirviLoan }) {
  const { number, borrowerName, pledgedGrams, status, position } = loan
  return (
    <Entry
      item={loan}
      name={`${number} · ${borrowerName}`}
      what={status === 'OPEN' ? trf('{0} g pledged', pledgedGrams) : tr('Ornaments given back')}
      label={tr('Money and release')}
      form={status === 'OPEN' && <Loan loan={loan} />}
    >
      <Body dim>
        {trf(
          'Loan owed {0} · interest due {1} · to release {2}',
          formatPaise(position.principalOwedPaise),
          formatPaise(position.interestDuePaise),
          formatPaise(position.totalToReleasePaise),
        )}
      </Body>
    </Entry>
  )
}

/** The card stays open: interest and loan are often paid together. */
const stay = () => undefined

function Loan({ loan: { id, pledgedGrams, borrowerName } }: { loan: GirviLoan }) {
  const form = useDeskForm({
    sends: `POST /jewellery/girvi/${id}/payments`,
    fields: INSTALMENT,
    start: { mode: 'CASH' },
    doing: tr('give loans'),
    send: (paid, keyed, _values, kind) =>
      payGirvi(id, { ...paid, kind: kind === 'PRINCIPAL' ? kind : 'INTEREST' }, keyed),
    tell: ({ number }) => number,
    onSaved: stay,
  })
  const amount = form.of('amountRs')
  return (
    <View style={{ gap: 8 }}>
      <TextBox {...amount} placeholder={`${amount.label} ${rs()}`} />
      <Boxes of={form} names={['mode']} />
      <FormFoot form={form} kind="ghost" label={tr('Take interest')}>
        <View style={{ flexGrow: 1, flexShrink: 1 }}>
          <Btn
            kind="ghost"
            label={tr('Take part of the loan')}
            disabled={form.busy}
            onPress={() => form.save('PRINCIPAL')}
          />
        </View>
      </FormFoot>
      <DeedButton
        kind="primary"
        label={tr('Give the ornaments back')}
        asks={trf('{0} g go back to {1}, and the loan ends.', pledgedGrams, borrowerName)}
        sends={`POST /jewellery/girvi/${id}/release`}
        doing={tr('give loans')}
        send={(keyed) => releaseGirvi(id, keyed)}
      />
    </View>
  )
}
