/*
 * Moves money into or out of the prepaid wallet with one form and two buttons. Both send the same
 * amount and the same cash toggle, and only the kind of move differs.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Words } from '#/ui/Words'
import { moveRechargeWallet } from '../client'
import { WALLET } from '../rules/boxes'

/** Money goes into the prepaid wallet with the provider, or comes out of it. */
export function WalletForm() {
  const form = useDeskForm({
    sends: 'POST /recharge/wallet',
    record: 'new',
    fields: WALLET,
    doing: trc('wallet', 'move money'),
    keeps: ['cash'],
    // The last argument tells which button saved: 'WITHDRAW' comes from the second one, and
    // whatever else arrives is a top-up. The amount stays above zero both ways, since the kind
    // alone gives the direction.
    send: ({ amountPaise, cash }, keyed, _values, as) =>
      moveRechargeWallet(
        { kind: as === 'WITHDRAW' ? 'WITHDRAW' : 'TOPUP', amountPaise, cash },
        keyed,
      ),
  })
  const cash = form.of('cash')
  return (
    <>
      <Boxes of={form} names={['amountPaise']} />
      <ToggleLine value={cash.value} onChange={cash.onChange}>
        <Words>{tr('Through the cash till')}</Words>
      </ToggleLine>
      <FormFoot form={form} kind="ghost" label={tr('Put in the wallet')}>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('Take out of the wallet')}
          disabled={form.busy}
          onPress={() => form.save('WITHDRAW')}
        />
      </FormFoot>
    </>
  )
}
