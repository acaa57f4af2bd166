import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { bpsText, mgText } from '#/sell/issued/detail/rules/oldItem'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useEdit } from '#/desks/vehicles/parts/register/useEdit'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'
import { deleteOldItem, type OldItem, type OldItemChanges, updateOldItem } from '../client'

const plainRupees = (paise: number | null): string => (paise === null ? '' : String(paise / 100))

export function EditForm({ item, onTyped, ...events }: { item: OldItem } & FormEvents) {
  const isMetal = item.kind !== 'ITEM'
  const owesMore = item.excessPaise > 0
  const { values, put } = useTexts(
    {
      testPurity: item.testPurityBps === null ? '' : bpsText(item.testPurityBps),
      meltLoss: item.meltLossMg === null ? '' : mgText(item.meltLossMg),
      status: item.status === 'VOID' ? 'HELD' : item.status,
      soldFor: plainRupees(item.soldForPaise),
      paidOut: item.paidOutPaise > 0 ? plainRupees(item.paidOutPaise) : '',
      notes: item.notes ?? '',
    },
    onTyped,
  )
  const { busy, error, run, save } = useEdit(item, events)
  const changes = (): OldItemChanges => ({
    ...(isMetal && {
      testPurityPct: values.testPurity.trim() || null,
      meltLossG: values.meltLoss.trim() || null,
    }),
    status: values.status,
    ...(values.soldFor.trim() && { soldForRs: values.soldFor.trim() }),
    ...(owesMore && values.paidOut.trim() && { paidOutRs: values.paidOut.trim() }),
    notes: values.notes,
  })

  return (
    <>
      {isMetal && (
        <>
          <TextBox
            kind="money"
            label={tr('Purity test (%)')}
            value={values.testPurity}
            onChange={(testPurity) => put({ testPurity })}
          />
          <TextBox
            kind="money"
            label={tr('Melt loss (g)')}
            value={values.meltLoss}
            onChange={(meltLoss) => put({ meltLoss })}
          />
        </>
      )}
      <Chips
        options={[
          ['HELD', tr('In hand')],
          ...(isMetal ? [['MELTED', tr('Melted')] as const] : []),
          ['SOLD', tr('Sold')],
        ]}
        value={values.status}
        onChange={(status) => put({ status })}
      />
      {item.soldInvoiceNumber ? (
        <Body dim>
          {trf(
            'Sold on bill {0}, margin {1}',
            item.soldInvoiceNumber,
            item.marginPaise === null ? '—' : formatPaise(item.marginPaise),
          )}
        </Body>
      ) : null}
      {values.status === 'SOLD' && (
        <TextBox
          kind="money"
          label={tr('Sold for')}
          value={values.soldFor}
          onChange={(soldFor) => put({ soldFor })}
        />
      )}
      {owesMore && (
        <TextBox
          kind="money"
          label={trf('Paid out so far (owed {0})', formatPaise(item.excessPaise))}
          value={values.paidOut}
          onChange={(paidOut) => put({ paidOut })}
        />
      )}
      <TextBox
        label={tr('Notes')}
        max={500}
        value={values.notes}
        onChange={(notes) => put({ notes })}
      />
      {isMetal && (
        <Body dim>
          {tr(
            'Fine weight = (weight in - melt loss) x purity. It is worked out for you, from the test if there is one, else from the purity on the bill.',
          )}
        </Body>
      )}
      <FormFoot
        busy={busy}
        problem={error}
        onSave={() => save((began) => updateOldItem(item.id, changes(), began))}
      >
        {item.source === 'MANUAL' && (
          <Btn
            flex={1}
            kind="danger"
            label={tr('Delete')}
            disabled={busy}
            onPress={() => run(() => deleteOldItem(item.id))}
          />
        )}
      </FormFoot>
    </>
  )
}
