import { useState } from 'react'
import {
  changeBrandDiscount,
  readBrandDiscounts,
} from '#/documents/purchases/suppliers/brandDiscounts'
import { tr, trf } from '#/i18n/tr'
import { bpsToPercentText, percentToBps } from '#/sell/counter/rules/discountText'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Err } from '#/desks/vehicles/parts/register/Err'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useRun } from '#/desks/vehicles/parts/register/useRun'

/** What a brand always takes off: a purchase bill has it on that brand's items from the start. */
export function BrandDiscounts() {
  const { online } = useConnection()
  const [brand, setBrand] = useState('')
  const [percent, setPercent] = useState('')
  const { data: saved, error, loading, reload } = useLoad(readBrandDiscounts)
  const {
    busy,
    error: problem,
    run,
  } = useRun(() => {
    setBrand('')
    setPercent('')
    void reload()
  })
  const bps = percentToBps(percent)
  const save = () => changeBrandDiscount(brand.trim(), bps ?? 0)
  return (
    <Card gap={4}>
      <Body strong>{tr('Standing discount by brand')}</Body>
      <Body dim>
        {tr(
          'The discount a brand always gives you. A purchase bill pre-fills it on that brand’s items; you can still type another figure on the line.',
        )}
      </Body>
      <TextBox label={tr('Brand')} max={80} value={brand} onChange={setBrand} />
      <TextBox kind="money" label={tr('Discount %')} value={percent} onChange={setPercent} />
      {percent.trim() !== '' && bps === null && (
        <Err text={tr('Type a percent from 0 to 50, like 12 or 12.5.')} />
      )}
      <FormFoot
        busy={busy}
        problem={problem}
        disabled={brand.trim() === '' || bps === null}
        onSave={() => run(save)}
      />
      {error !== undefined && <Err text={tr('Could not load. Try again.')} />}
      {!saved && loading && <Body dim>{tr('Loading…')}</Body>}
      {saved?.length === 0 && <Body dim>{tr('No brand discount saved yet.')}</Body>}
      {saved?.map(({ brandKey, brandName, discountBps }) => (
        <KV key={brandKey} label={brandName} value={`${bpsToPercentText(discountBps)}%`} />
      ))}
      {saved?.map(({ brandKey, brandName }) => (
        <BtnRow key={brandKey}>
          <Btn
            flex={1}
            kind="ghost"
            label={trf('Remove {0}', brandName)}
            disabled={busy || !online}
            onPress={() => run(() => changeBrandDiscount(brandName, 0))}
          />
        </BtnRow>
      ))}
    </Card>
  )
}
