import { rupeesTextToPaise } from '#/sell/issued/detail/rules/oldItem'
import { type BrandScheme, createBrandScheme } from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useBooking } from '#/ui/page/useBooking'
import { filled } from '#/ui/form/filled'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'

const START = { brandName: '', title: '', fromDate: '', toDate: '', expected: '' }

interface Typed extends Record<keyof typeof START, string> {
  kind: BrandScheme['kind']
}

export function AddForm({ onTyped, onDone }: FormEvents) {
  const { values, put } = useTexts<Typed>({ ...START, kind: 'SCHEME' }, onTyped)
  const { busy, problem, book } = useBooking<BrandScheme>({
    doing: tr('add schemes'),
    tell: ({ brandName, title }) => `${brandName} · ${title}`,
  })
  const { brandName, title, kind, fromDate, toDate, expected } = values
  const isComplete =
    brandName.trim() !== '' && title.trim() !== '' && Boolean(rupeesTextToPaise(expected))
  const save = async () => {
    const scheme = {
      brandName: brandName.trim(),
      title: title.trim(),
      kind,
      expectedRs: expected.trim(),
      ...filled({ fromDate, toDate }),
    }
    if (await book((keyed) => createBrandScheme(scheme, keyed))) onDone()
  }
  return (
    <>
      <TextBox
        label={tr('Brand')}
        max={80}
        value={brandName}
        onChange={(text) => put({ brandName: text })}
      />
      <TextBox
        label={tr('Scheme')}
        placeholder={tr('e.g. Diwali sell-out target')}
        max={120}
        value={title}
        onChange={(text) => put({ title: text })}
      />
      <Chips
        options={[
          ['SCHEME', tr('Dealer scheme')],
          ['CASHBACK', tr('Cashback')],
        ]}
        value={kind}
        onChange={(next) => put({ kind: next })}
      />
      <TextBox
        kind="day"
        label={tr('From (YYYY-MM-DD)')}
        value={fromDate}
        onChange={(text) => put({ fromDate: text })}
      />
      <TextBox
        kind="day"
        label={tr('Last day (YYYY-MM-DD)')}
        value={toDate}
        onChange={(text) => put({ toDate: text })}
      />
      <TextBox
        kind="money"
        label={tr('Expected (₹)')}
        value={expected}
        onChange={(text) => put({ expected: text })}
      />
      <FormFoot busy={busy} problem={problem} disabled={!isComplete} onSave={() => void save()} />
    </>
  )
}
