import {
  type BrandScheme,
  deleteBrandScheme,
  updateBrandScheme,
} from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { paiseText } from '#/sell/issued/change/rules/recordStart'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Body } from '#/ui/page/Body'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useEdit } from '#/desks/vehicles/parts/register/useEdit'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'

export function EditForm({ scheme, onTyped, ...events }: { scheme: BrandScheme } & FormEvents) {
  const { online } = useConnection()
  const { id, status, receivedPaise } = scheme
  const { values, put } = useTexts(
    { received: receivedPaise > 0 ? paiseText(receivedPaise) : '', notes: scheme.notes ?? '' },
    onTyped,
  )
  const { busy, error, run, save } = useEdit(scheme, events)
  const received = values.received.trim()
  const changes = () => ({ ...(received && { receivedRs: received }), notes: values.notes })
  const askToDelete = () =>
    alert(tr('Delete'), `${scheme.brandName} · ${scheme.title}`, [
      { text: tr('Cancel'), style: 'cancel' },
      {
        text: tr('Delete'),
        style: 'destructive',
        onPress: () => run(() => deleteBrandScheme(id)),
      },
    ])
  const mayLapse = status === 'OPEN' || status === 'CLAIMED'
  const locked = busy || !online
  return (
    <>
      <TextBox
        kind="money"
        label={tr('Received so far (₹)')}
        value={values.received}
        onChange={(text) => put({ received: text })}
      />
      <Body dim>
        {tr(
          'This keeps track of the promise. The money itself belongs in your income or bank entries.',
        )}
      </Body>
      <TextBox
        label={tr('Notes')}
        max={500}
        value={values.notes}
        onChange={(notes) => put({ notes })}
      />
      <FormFoot
        busy={busy}
        problem={error}
        onSave={() => save((began) => updateBrandScheme(id, changes(), began))}
      >
        {status === 'OPEN' && (
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Mark claimed')}
            disabled={locked}
            onPress={() => run(() => updateBrandScheme(id, { status: 'CLAIMED' }))}
          />
        )}
      </FormFoot>
      <BtnRow>
        {mayLapse && (
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Mark lapsed')}
            disabled={locked}
            onPress={() => run(() => updateBrandScheme(id, { status: 'LAPSED' }))}
          />
        )}
        {receivedPaise === 0 && (
          <Btn
            flex={1}
            kind="danger"
            label={tr('Delete')}
            disabled={locked}
            onPress={askToDelete}
          />
        )}
      </BtnRow>
    </>
  )
}
