/*
 * Takes money ahead through one form, either into a client's wallet or, with `isVoucher`, for a
 * voucher. The flag picks the endpoint, the function that sends, the rule on who must be named and
 * the wording. Amount, source and last day are the same for both.
 */
import { todayIso } from '#/billing/calendarDay'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { GstWords } from '#/desks/kit/GstWords'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { FormLabel } from '#/ui/form/FormLabel'
import { salonSellVoucher, salonTopUp } from '../client'
import { MONEY } from '../rules/boxes'

/** Money that is paid ahead: into a client's wallet, or for a voucher. */
export function TakeMoney({ isVoucher = false }: { isVoucher?: boolean }) {
  const form = useDeskForm({
    sends: isVoucher ? 'POST /salon/passes/voucher' : 'POST /salon/passes/wallet',
    record: 'new',
    fields: MONEY,
    doing: tr('take money'),
    check: ({ client, holderName }) => {
      // A wallet needs a chosen client, while a voucher can do with a typed name. The rule spans
      // two fields, which is why `MONEY` marks neither of them as needed.
      if (client || (isVoucher && holderName)) return null
      return isVoucher
        ? tr('Choose the customer, or type a name.')
        : tr('Choose the client whose wallet it is.')
    },
    // Names the buyer in one way only, and the chosen client wins. If a name is typed first and a
    // customer chosen after it, the name box is hidden, and just `contactId` is sent.
    send: ({ client, holderName, ...money }, keyed) =>
      (isVoucher ? salonSellVoucher : salonTopUp)(
        {
          ...money,
          ...(client ? { contactId: client.serverId } : holderName ? { holderName } : {}),
        },
        keyed,
      ),
  })
  const client = form.of('client')
  return (
    <Card gap={6}>
      <FormLabel>{isVoucher ? tr('Bought by (if a customer)') : tr('Client')}</FormLabel>
      <CustomerField
        value={client.value}
        onChange={client.onChange}
        onEmpty={() => client.onChange(null)}
        disabled={form.busy}
      />
      {isVoucher && !client.value && <Boxes of={form} names={['holderName']} />}
      <Boxes of={form} names={['amountPaise', 'source']} />
      <DatePick {...form.of('validTill')} min={todayIso()} />
      <GstWords>
        {isVoucher
          ? tr('No GST is charged on selling a voucher. GST comes with the bill it pays.')
          : tr('No GST is charged on money put in a wallet. GST comes with the bill it pays.')}
      </GstWords>
      <FormFoot form={form} label={isVoucher ? tr('Sell the voucher') : tr('Put in the wallet')} />
    </Card>
  )
}
