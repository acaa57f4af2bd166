/*
 * Draws the code field of the item form with the notes and suggestions that belong to it. Typing
 * writes the raw text into the shared draft, whose code and name go to `useCodeSearch`; a picked
 * suggestion comes back into the same draft. The notes have separate conditions, so more than one
 * can show at a time.
 */
import { hsnTooShort } from '#/billing/gstQuestions'
import { HSN_RE } from '#/billing/taxCodes'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { useBusiness } from '#/settings/business/useBusiness'
import { Input } from '#/ui/doc/Input'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import type { ItemFormState } from '#/masters/items/form/useItemForm'
import { hsnDigitsOf } from '../rules/hsnDigitsOf'
import { GOODS_FIRST, SERVICES_FIRST, useCodeSearch } from '../useCodeSearch'
import { CodeSuggestions } from './CodeSuggestions'
import { SecondItemNote } from './SecondItemNote'

interface HsnSectionProps {
  form: ItemFormState
  autoFocus: boolean
}

/** The code of the goods, and every help to find it. */
export function HsnSection({ form, autoFocus }: HsnSectionProps) {
  // `needsCode` is true only where `hasGst` is, so a shop without GST sees the field as optional.
  const { draft, change, dish, online, hasGst, needsCode } = form
  const digits = hsnDigitsOf(useBusiness())
  const found = useCodeSearch({
    code: draft.hsn,
    name: draft.name,
    online,
    lists: form.view.trade === 'services' ? SERVICES_FIRST : GOODS_FIRST,
  })
  // The field shows the text as typed while the notes judge the trimmed code, so a blank at either
  // end neither hides the dish's note nor raises the one about digits.
  const code = draft.hsn.trim()
  // Has to stay below the hooks, which React needs in the same order on each render, also when an
  // item turns into liquor.
  if (draft.isLiquor) return null
  // A picked suggestion sets `rateCode` together with the rate: where a code has several rates,
  // `gstOfDraft` counts the draft's rate as chosen only if `rateCode` is set and is the same code.
  return (
    <>
      <GuideAnchor id="newItem.hsn">
        <Input
          placeholder={needsCode ? tr('HSN code * (4, 6 or 8 digits)') : tr('HSN code (optional)')}
          keyboardType="number-pad"
          maxLength={8}
          autoFocus={autoFocus}
          value={draft.hsn}
          onChangeText={(hsn) => change({ hsn })}
        />
      </GuideAnchor>
      {hasGst && dish && code === dish.hsn && (
        <Words tone="quiet">
          {dish.gstBps === 500
            ? tr(
                'A dish is restaurant service: SAC 996331 at 5% GST. Change it for something sold as goods, like bottled water (HSN 2201).',
              )
            : trf(
                'A dish is restaurant service: SAC 996331 at {0}% GST. Change it for something sold as goods, like bottled water (HSN 2201).',
                dish.gstBps / 100,
              )}
        </Words>
      )}
      {code !== '' && !HSN_RE.test(code) && (
        <Words tone="danger">
          {needsCode
            ? tr('HSN is required on every GST invoice — 4, 6 or 8 digits.')
            : tr('HSN code must be 4, 6 or 8 digits')}
        </Words>
      )}
      {hasGst && hsnTooShort(code, digits) && (
        <Words tone="warning">
          {tr(
            'Your turnover is above ₹5 crore — the law needs at least 6 digits of HSN on every invoice (Notification 78/2020-CT).',
          )}
        </Words>
      )}
      {hasGst && (
        <>
          <SecondItemNote form={form} />
          <CodeSuggestions
            search={found}
            onPick={({ code: picked, rateBps }) =>
              change({ hsn: picked, rateBps, rateCode: picked })
            }
          />
        </>
      )}
    </>
  )
}
