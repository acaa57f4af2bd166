import { useEffect, useMemo, useRef, useState } from 'react'
import { owedQuestion } from '#/billing/gstQuestions'
import { optionRate } from '#/billing/legalRate'
import { preferences } from '#/billing/preferences'
import { useGstQuestions } from '#/billing/useGstQuestions'
import { useHasGst, useNoGst } from '#/billing/useSeller'
import { pickTextFile } from '#/books/reports/files/pickFiles'
import { tr } from '#/i18n/tr'
import { hsnDigitsOf } from '#/masters/items/gst/rules/hsnDigitsOf'
import { alert } from '#/platform/alert'
import { syncNow } from '#/store/sync/syncNow'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import { startsInBatches } from '#/trade/rules/startsInBatches'
import { withField } from '#/trade/rules/withField'
import { useTradeView } from '#/trade/useTradeView'
import { useArriving } from '#/store/useArriving'
import { useConnection, useConnectionStatus } from '#/store/useConnection'
import { useBusiness } from '#/settings/business/useBusiness'
import type { RateAnswers } from '../tools/rules/rateReview'
import { type BroughtIn, bringInCustomers, bringInItems } from './bringIn'
import { NoShopFile, readShopFile, type ShopFile } from './readShopFile'
import { bookedRate } from './bookedRate'
import { importGstBps, nameKey } from './rules/cells'
import { itemsComing } from './rules/itemsComing'
import { checkRates, type RateCheck, ratesByRow } from './rules/checkRates'
import { plainRows } from './rules/plainCells'
import { planCustomers } from './rules/planCustomers'
import { planItems, type ReadyItem, type SkippedRow } from './rules/planItems'
import type { ColumnMap, CustomerColumn, ItemColumn } from './rules/profiles'
import { somePassMrp, passesMrp, pricesBesideMrp, pricesWithTax, taxInPrice } from './rules/withTax'
import { readShopNames, type ShopNames } from './shopNames'

export type List = 'items' | 'customers'

/** What rows without an own value get. */
export interface Defaults {
  hsn: string
  gst: string
  unit: string
}

const NOTHING_HERE: ShopNames = { items: [], parties: [], mains: new Map(), hasTax: new Map() }

/** A file on its way into the shop: what of it is ready, and the saving. */
export function useBringIn(openDataTools: () => void) {
  const { online } = useConnection()
  const questions = useGstQuestions(online)
  const hasGst = useHasGst()
  const isTaxed = !useNoGst()
  const hsnDigits = hsnDigitsOf(useBusiness())
  const trade = useTradeView()
  const hasPackSizes = trade.profile.item.includes('packSize')
  const [file, setFile] = useState<ShopFile | null>(null)
  const [list, setList] = useState<List>('items')
  const [defaults, setDefaults] = useState<Defaults>({ hsn: '', gst: '', unit: 'PCS' })
  const [answers, setAnswers] = useState<RateAnswers>({})
  const [usualTax, setUsualTax] = useState(false)
  /** Nothing until the shop has said it of this file. */
  const [chosenTax, setChosenTax] = useState<boolean>()
  const [names, setNames] = useState<ShopNames>()
  /** So many rows are saved, while that runs. */
  const [done, setDone] = useState<number | null>(null)
  const [outcome, setOutcome] = useState<BroughtIn | null>(null)
  /** The rows that came in: by now the shop has them, which is no news. */
  const [came, setCame] = useState<ReadonlySet<number>>(new Set())
  const isBusy = useRef(false)

  // On a new phone the shop is still on its way: brought in now, all of it would be there twice.
  const isArriving = useArriving()
  const isSyncing = useConnectionStatus() === 'syncing'

  useEffect(() => {
    let wanted = true
    void readShopNames().then((here) => wanted && !isBusy.current && setNames(here))
    return () => {
      wanted = false
    }
  }, [isSyncing, isArriving])
  useEffect(() => {
    void preferences.kept().then((usual) => setUsualTax(usual?.priceIncludesTaxDefault === true))
  }, [])

  const here = names ?? NOTHING_HERE
  const options = useMemo(
    () => ({
      existingNames: here.items,
      existingParents: [...here.mains.keys()],
      hasGst,
      isLiquor: (row: number) => file?.backup?.isLiquor[row - 2] === true,
      isJewel: (row: number) => isJewelItem(file?.backup?.tradeFields[row - 2]),
      defaultHsn: defaults.hsn,
      defaultGstBps: importGstBps(defaults.gst),
      defaultUnit: defaults.unit.trim(),
      hsnDigits,
      questions: (hasGst && questions) || [],
    }),
    [here, file, defaults, hsnDigits, hasGst, questions],
  )
  const rows = useMemo(() => plainRows(file?.items.slice(1) ?? [], file?.itemColumns ?? {}), [file])
  const taxModes = useMemo(
    () =>
      file ? (file.backup?.priceIncludesTax ?? pricesWithTax(file.items, file.itemColumns)) : [],
    [file],
  )
  const prices = useMemo(
    () =>
      file && !file.backup
        ? pricesBesideMrp(file.items, file.itemColumns, options.defaultGstBps)
        : [],
    [file, options.defaultGstBps],
  )
  // A question that is answered stays on the screen, so that the answer can be changed.
  const asked = useMemo(
    () => planItems(rows, file?.itemColumns ?? {}, options),
    [rows, file, options],
  )
  const itemPlan = useMemo(
    () =>
      Object.keys(answers).length === 0
        ? asked
        : planItems(rows, file?.itemColumns ?? {}, { ...options, answers }),
    [rows, file, options, answers, asked],
  )
  // What was answered for the first list holds for the next one.
  const before = itemPlan.skipped.flatMap(({ name }) => here.hasTax.get(nameKey(name)) ?? [])
  const hadTax = before.filter(Boolean).length * 2 > before.length
  const withTax = chosenTax ?? (usualTax || hadTax || somePassMrp(prices))
  /** By the rate that it comes in at, which may be another than that of the file. */
  const hasTaxInPrice = ({ row, gstRateBps: rateBps }: ReadyItem) => {
    const price = prices[row - 2]
    const said = taxModes[row - 2] ?? ((price && passesMrp({ ...price, rateBps })) || null)
    return taxInPrice(said, { usual: withTax, isTaxed })
  }
  const customerPlan = useMemo(
    () =>
      planCustomers(file?.customers.slice(1) ?? [], file?.customerColumns ?? {}, {
        existingNames: here.parties,
      }),
    [file, here],
  )

  const [rates, setRates] = useState<{ of: string; check: RateCheck | null } | null>(null)
  // A sync pass draws up the plan anew, often with the same rows.
  const compared = useMemo(() => JSON.stringify(itemPlan.ready), [itemPlan])
  // What was said of other rows says nothing of these.
  const rateCheck = rates?.of === compared ? rates.check : undefined

  async function compareRates(): Promise<void> {
    setRates({ of: compared, check: null })
    // All of them: afterwards the screen says that the rates are those of the law.
    const check = await checkRates(itemPlan.ready, bookedRate, itemPlan.ready.length)
    setRates((now) => (now?.of === compared ? { of: compared, check } : now))
  }

  /**
   * At the rates of the law, where they were compared. A question that waits is answered by the rate: without an answer
   * the item would stay on this phone, and come in once more with the next list.
   */
  function atLegalRates(): ReadyItem[] {
    const legal = rateCheck && ratesByRow(rateCheck)
    return itemPlan.ready.map((item) => {
      const gstRateBps = legal?.get(item.row) ?? item.gstRateBps
      const answers = owedQuestion(options.questions, item)?.options
      // Where nobody charges GST the file has 0 % for all, and any answer will do.
      const meant = answers?.find((option) => !isTaxed || optionRate(option) === gstRateBps)
      return { ...item, gstRateBps, gstVariant: meant?.variant ?? item.gstVariant }
    })
  }

  function take(name: string, text: string): void {
    try {
      const read = readShopFile(name, text)
      setFile(read)
      setCame(new Set())
      setAnswers({})
      setChosenTax(undefined)
      setOutcome(null)
      // A backup holds both lists, a spreadsheet the one that was chosen.
      if (read.backup) setList(read.items.length > 1 ? 'items' : 'customers')
    } catch (error) {
      if (!(error instanceof NoShopFile)) throw error
      alert(
        error.title,
        error.message,
        error.isForDataTools
          ? [
              { text: tr('Back'), style: 'cancel' },
              { text: tr('Open Data tools'), onPress: openDataTools },
            ]
          : undefined,
      )
    }
  }

  async function pick(): Promise<void> {
    try {
      const picked = await pickTextFile()
      if (picked) take(picked.name, picked.text)
    } catch (error) {
      const message = error instanceof Error ? error.message : ''
      alert(tr('Could not open that file'), message || tr('Try a different file.'))
    }
  }

  async function bringIn(): Promise<void> {
    // Pressed twice, it runs once.
    if (isBusy.current || !names) return
    isBusy.current = true
    setDone(0)
    const ready = list === 'items' ? itemPlan.ready : customerPlan.ready
    try {
      setOutcome(await saveRows())
      setCame(new Set(ready.map(({ row }) => row)))
      setNames(await readShopNames())
    } finally {
      setDone(null)
      isBusy.current = false
    }
    // An owner who puts the phone away now would leave the shop on it alone.
    void syncNow()
  }

  async function saveRows(): Promise<BroughtIn> {
    // Another phone may have added some of them since the file was opened.
    const now = await readShopNames()
    const isNew = (taken: readonly string[]) => {
      const known = new Set(taken.map(nameKey))
      return ({ name }: { name: string }) => !known.has(nameKey(name))
    }
    const { tracksBatches = [], isLiquor = [], tradeFields = [] } = file?.backup ?? {}
    const inBatches = startsInBatches(trade.profile, trade.prefOn)
    const packAt = hasPackSizes ? file?.itemColumns.pack : undefined
    const packOf = (row: number) => file?.items[row - 1]?.[packAt ?? -1]?.trim()
    // The first row under the heading is row 2.
    return list === 'items'
      ? bringInItems(
          atLegalRates().filter(isNew(now.items)),
          now.mains,
          (item) => ({
            priceIncludesTax: hasTaxInPrice(item),
            tracksBatches: tracksBatches[item.row - 2] ?? inBatches,
            isLiquor: isLiquor[item.row - 2] ?? false,
            tradeFields: tradeFields[item.row - 2] ?? withField(null, 'packSize', packOf(item.row)),
          }),
          setDone,
        )
      : bringInCustomers(
          customerPlan.ready.filter(isNew(now.parties)),
          (row) => file?.partyTypes[row - 2] ?? null,
          setDone,
        )
  }

  return {
    online,
    hasGst,
    hasPackSizes,
    rateCheck,
    compareRates,
    file,
    list,
    defaults,
    answers,
    withTax,
    setWithTax: setChosenTax,
    done,
    outcome,
    asksTax: isTaxed && taxModes.includes(null),
    itemPlan: withoutRows(itemPlan, came),
    itemsComing: () => itemsComing(atLegalRates(), isTaxed ? hasTaxInPrice : null),
    asked: asked.asked,
    customerPlan: withoutRows(customerPlan, came),
    pick,
    take,
    bringIn,
    isArriving,
    isReady: names !== undefined && !isArriving,
    chooseList: (chosen: List) => {
      setList(chosen)
      setOutcome(null)
      setCame(new Set())
    },
    setItemColumns: (itemColumns: ColumnMap<ItemColumn>) =>
      file && setFile({ ...file, itemColumns }),
    setCustomerColumns: (customerColumns: ColumnMap<CustomerColumn>) =>
      file && setFile({ ...file, customerColumns }),
    setDefault: (changes: Partial<Defaults>) => setDefaults({ ...defaults, ...changes }),
    answer: (code: string, variant: string) => setAnswers({ ...answers, [code]: variant }),
  }
}

const withoutRows = <Plan extends { skipped: readonly SkippedRow[] }>(
  plan: Plan,
  rows: ReadonlySet<number>,
): Plan => ({ ...plan, skipped: plan.skipped.filter(({ row }) => !rows.has(row)) })

export type BringIn = ReturnType<typeof useBringIn>
