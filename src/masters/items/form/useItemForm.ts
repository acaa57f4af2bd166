/*
 * Holds the single draft behind the item form and derives from it the unit, code, GST, problem and
 * flags that the form's parts show. What the user enters goes through `change` into `typed`;
 * `draft` is `typed` with the derived unit, code, rate and serial flag laid over it, and the rate
 * lookup, `gstOfDraft` and `problemOf` read that draft. Saving runs inside `book`, rereads the
 * stored item when one is edited, and hands the result to `saveItem`. After a new item the form
 * either tells the caller or stays open with a second item filled in.
 */
import { useCallback, useEffect, useMemo, useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { preferences } from '#/billing/preferences'
import { useGstQuestions } from '#/billing/useGstQuestions'
import { useBarMode, useHasGst, useKeptSeller } from '#/billing/useSeller'
import { ornamentProblem } from '#/desks/jewellery/rules/ornamentProblem'
import { dishStart } from '#/desks/restaurant/rules/dishStart'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { itemPlan } from '#/sell/bill/rules/itemPlan'
import { useMember } from '#/settings/business/useMember'
import { products } from '#/store/database'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import { keepsStock } from '#/trade/rules/keepsStock'
import { needsCode } from '#/trade/rules/needsCode'
import { needsPrice } from '#/trade/rules/needsPrice'
import { useSections } from '#/trade/useSections'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'
import { useBarcodeAnswer } from '../barcodeAnswer'
import { gstOfDraft } from '../gst/rules/gstOfDraft'
import { secondItemOf } from '../gst/rules/secondItem'
import { useRateRecord } from '../gst/useRateRecord'
import type { ItemFormProps } from './ItemFormProps'
import { keepIncludesGst } from './keepIncludesGst'
import {
  type ChangeDraft,
  type ItemDraft,
  newDraft,
  nextDraft,
  savedDraft,
  type ShopStart,
  variantDraft,
} from './rules/itemDraft'
import { filledBlocks, type MoreBlock } from './rules/moreBlocks'
import { defaultItemUnit } from './rules/packFactor'
import { problemOf } from './rules/problemOf'
import { withNews } from './rules/withNews'
import { saveItem } from './saveItem'
import { useReorderLevel } from './useReorderLevel'

export type ItemFormState = ReturnType<typeof useItemForm>

/**
 * An item being edited goes before one to make a variant of, and the initial values in the props
 * count only when neither is given.
 */
function startOf(props: ItemFormProps, shop: ShopStart): ItemDraft {
  const { editing, variantOf, addUnit } = props
  if (editing) return savedDraft(editing, addUnit)
  if (variantOf) return variantDraft(variantOf, shop)
  return newDraft(
    {
      name: props.initialName,
      unit: props.initialUnit,
      hsn: props.initialHsn,
      barcode: props.initialBarcode,
      pricePaise: props.initialPricePaise,
      purchasePaise: props.initialPurchasePaise,
      mrpPaise: props.initialMrpPaise,
      unitRates: props.initialUnitRates,
    },
    shop,
  )
}

/**
 * Whatever is thrown that is no Error, or an Error with an empty message, gets the general words,
 * so the reason is not left blank.
 */
const failure = (error: unknown): string =>
  error instanceof Error && error.message ? error.message : tr('Something went wrong')

/** They sell what they make of it. */
const MAKERS: ReadonlySet<string | null> = new Set(['restaurant', 'manufacturing'])
const KITCHENS_UNIT = 'KGS'

/** Tractors, buses, cars, trucks and two-wheelers. */
const VEHICLE_CODES = /^(870[1-4]|8711)/

/** The one draft of the item form, what follows from it, and its way onto the phone. */
export function useItemForm(props: ItemFormProps) {
  const { editing, variantOf, hideCost = false, onTyped } = props
  const { online } = useConnection()
  const template = useTemplate()
  const view = useTradeView()
  const { trade, profile, prefOn } = view
  const hasBarcodes = useBarcodeAnswer()
  const barMode = useBarMode() ?? false
  const itcScheme = useKeptSeller()?.itcScheme
  const hasGst = useHasGst()
  const member = useMember()
  const choices = preferences.useCopy()
  const questions = useGstQuestions(online)
  const plan = useMemo(() => itemPlan(profile, prefOn, hasBarcodes), [profile, prefOn, hasBarcodes])
  const hasVehicles = (useSections() ?? []).includes('vehicles') && plan.serial === 'on'
  // The caller's wish counts only for a new item that is no variant, in a trade that makes what it
  // sells.
  const isMaterial = Boolean(props.isMaterial) && !editing && !variantOf && MAKERS.has(trade)
  // Built anew on each render, yet the first draft takes only what the first render had. Later
  // values reach the next item's draft in `goOn`, and `dish` is read again below.
  const shop: ShopStart = {
    unit: template.units[0] ?? 'PCS',
    tracksBatches: plan.batchDefault && !variantOf,
    today: indiaDay(),
    dish: isMaterial
      ? null
      : dishStart(trade, {
          editing: editing !== undefined,
          variant: variantOf !== undefined,
          givenHsn: props.initialHsn,
          itcScheme,
        }),
    isJeweller: trade === 'jewellery',
    notForSale: isMaterial,
  }
  const [typed, setTyped] = useState(() => startOf(props, shop))
  // Taken once and without `addUnit`: the item as it was when the form opened, which `save` needs
  // beside the draft and the item as it is stored by then.
  const [asOpened] = useState(() => editing && savedDraft(editing))
  const [isTyped, setIsTyped] = useState(false)
  // Blocks that the first draft already fills start open. Later typing does not alter the set;
  // only `open` and `goOn` do.
  const [opened, setOpened] = useState(() => filledBlocks(typed))
  const [first, setFirst] = useState<Product | null>(null)
  const { busy: isSaving, book } = useBooking({ why: failure, failed: tr('Could not save item') })

  // Until somebody chooses the unit, it follows what the item is.
  const isKitchens = trade === 'restaurant' && typed.extras.notForSale
  // With `||`, an empty default falls back to the typed unit just as a missing one does.
  const usualUnit = (isKitchens ? KITCHENS_UNIT : defaultItemUnit(trade, typed)) || typed.unit
  // The usual unit is never written into `typed`, so a restaurant's item marked not for sale shows
  // KGS, and loses it again with the mark, as long as nobody picked a unit.
  const unit = typed.isUnitPicked ? typed.unit : usualUnit
  // What a kitchen buys is no restaurant service: the dish's code and rate wait until it is one again.
  const dishHsn = isKitchens ? shop.dish?.hsn : undefined
  // Outside a kitchen `dishHsn` is undefined, which no typed code equals, so the code passes
  // through as it is.
  const hsn = typed.hsn === dishHsn ? '' : typed.hsn
  // A rate picked for a code has that code in `rateCode` and is kept; only a rate without one is
  // held back.
  const rateBps = dishHsn && typed.rateCode === null ? null : typed.rateBps
  // So does whether each piece has a number of its own: of a vehicle the reports and the papers want it.
  const isChosen = typed.isSerialPicked || typed.stock.openingQty.trim() !== ''
  // For example, 870323 matches by its first four digits and turns this on where vehicles are
  // sold, until somebody chooses or types an opening quantity.
  const tracksSerials =
    typed.tracksSerials || (hasVehicles && !isChosen && VEHICLE_CODES.test(typed.hsn.trim()))
  const draft = useMemo(
    () => ({ ...typed, unit, hsn, rateBps, tracksSerials }),
    [typed, unit, hsn, rateBps, tracksSerials],
  )
  // The merge is shallow: whoever changes one field of `stock` or `extras` has to pass that whole
  // object, or its other fields are lost. Building on `before` lets two changes in the same event
  // both last.
  const change: ChangeDraft = useCallback((changes) => {
    setTyped((before) => ({ ...before, ...changes }))
    setIsTyped(true)
  }, [])
  const reorderLevel = useReorderLevel(editing)
  const [shownLevel, setShownLevel] = useState('')
  // Setting state while rendering makes React render again at once, and noting the level in
  // `shownLevel` is what ends that loop. If the field still holds the level shown before, say
  // empty, a 5 from the server fills it; an 8 typed meanwhile stays 8.
  if (reorderLevel !== shownLevel) {
    setShownLevel(reorderLevel)
    // What was typed before the server told the level stays.
    if (typed.stock.reorderLevel === shownLevel) {
      // Goes past `change`, so a level that arrives by itself does not mark the form as typed in.
      setTyped({ ...typed, stock: { ...typed.stock, reorderLevel } })
    }
  }

  const found = useRateRecord(draft.hsn, online)
  const facts = useMemo(
    () => ({ trade, questions: questions ?? null, found }),
    [trade, questions, found],
  )
  const gst = useMemo(() => gstOfDraft(draft, facts), [draft, facts])
  const kind = {
    isNew: !editing,
    isVariant: Boolean(variantOf ?? editing?.parentProductId),
    keepsStock: keepsStock(trade),
    hasGst,
    trade,
  }
  const problem = problemOf(draft, gst, kind)

  // The parent also hears when the flag falls back to false, as it does in `goOn` after the last
  // save.
  useEffect(() => onTyped?.(isTyped), [isTyped, onTyped])
  // Who isn't told asks for nobody: then whatever the form stands in does, as a sheet over a document.
  const letGo = useHeld(isTyped && !onTyped ? 'typed' : null)
  // The hold is let go before the caller hears of the item, because `isTyped` is not reset after
  // an edit and would still hold the page.
  const onSaved = (saved: Product) => {
    letGo()
    props.onSaved(saved)
  }

  function goOn(saved: Product): void {
    const second = draft.isBothWays ? secondItemOf(draft.name, gst) : null
    const next = nextDraft(draft, shop)
    // The second item starts with its answer given. That is stored under `gst.code`, the trimmed
    // code, since `gstOfDraft` takes an answer as the user's only if its code equals the trimmed
    // code of the draft.
    const after = second
      ? {
          ...next,
          name: second.name,
          hsn: draft.hsn,
          answer: { code: gst.code, variant: second.option.variant },
        }
      : next
    setTyped(after)
    // A second item that waits counts as typed, though nobody has touched it yet, so it is not
    // left behind unasked.
    setIsTyped(second !== null)
    setOpened(new Set())
    // With a second item to come the caller is not told yet; `skipSecond` hands over the first one
    // later.
    if (second) setFirst(saved)
    else onSaved(saved)
  }

  async function save(): Promise<void> {
    if (problem) return
    const ornament = draft.extras.tradeFields && ornamentProblem(draft.extras.tradeFields)
    if (ornament) {
      alert(tr('Could not save item'), ornament.text)
      return
    }
    const done = await book(async () => {
      // Read again here because the stored item may have changed while the form was open.
      const now = editing && (await products.find(editing.id))
      const latest = now && asOpened ? withNews(draft, asOpened, savedDraft(now)) : draft
      // The GST is worked out again from `latest`, whose code or rate may differ from the draft on
      // screen. `isUnasked` is true only offline and without a list of questions, when nobody
      // could be asked.
      return saveItem({
        draft: latest,
        gst: gstOfDraft(latest, facts),
        plan,
        editing: now,
        variantOf,
        keepsStock: kind.keepsStock,
        reorderLevel,
        isUnasked: !online && !questions,
      })
    })
    // Without a result the draft stays as it was typed, ready for another try.
    if (!done) return
    const { saved, asked } = done
    if (asked) {
      alert(
        tr('Ask my CA'),
        gst.rateBps === null
          ? tr(
              'Your CA will see your question. The item stays at the legal rate until they answer.',
            )
          : trf(
              'Your CA will see your question. The item stays at {0}% until they answer.',
              gst.rateBps / 100,
            ),
      )
    }
    if (editing) onSaved(saved)
    else {
      // Not awaited, so the form moves on without waiting for it.
      void keepIncludesGst(saved)
      goOn(saved)
    }
  }

  return {
    draft,
    change,
    gst,
    plan,
    view,
    trade,
    online,
    barMode,
    hasGst,
    /** Whether this phone can tell which codes have a question. */
    hasQuestions: Boolean(questions),
    isNew: kind.isNew,
    keepsStock: kind.keepsStock,
    editing,
    variantOf,
    dish: shop.dish,
    /** A shop can switch these off; what an item already holds is shown all the same. */
    hasCategory: choices?.['itemCategoryEnabled'] !== false,
    includesByDefault: choices?.['priceIncludesTaxDefault'] === true,
    hasDiscount: choices?.['itemDiscountEnabled'] !== false,
    seesCost: !hideCost && member.seesCost,
    opened,
    // A new Set each time, since React compares by identity and would not render again for one
    // changed in place.
    open: (block: MoreBlock) => setOpened(new Set([...opened, block])),
    /** Saved before its other way, packed or loose, which the form holds now. */
    first,
    skipSecond: () => {
      if (first) onSaved(first)
    },
    needsPrice: needsPrice(trade, draft.extras),
    needsCode: hasGst && needsCode(trade, draft.extras),
    /** It began as not for sale, which has to be in sight. */
    isMaterial,
    problem,
    isTyped,
    isSaving,
    save: () => void save(),
  }
}
