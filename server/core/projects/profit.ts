/*
 * Works out what a project has cost against what its issued bills stand for, afresh from the
 * records on each call. Purchase lines are first summed per material and then joined with what
 * stock issued to the site. A project is charged its purchases in full plus only that part of the
 * issued stock which those purchases did not cover, so stored goods are not paid for twice. The
 * same join feeds both the list of materials and the profit, and the list of projects adds up the
 * single profits.
 */
import { timesOver } from '#/billing/rounding'
import { inBaseUnit } from '#/billing/packUnits'
import { qtyToMillis } from '#/billing/units'
import { milliText } from '#/desks/projects/rules/measures'
import type { ProjectMaterials, ProjectProfit, ProjectsProfit } from '#/desks/projects/types/site'
import type { Shop } from '../../frame/shop'
import type { CostOf } from '../figures/costs'
import { products } from '../items/items'
import { linesToTakeIn, type PurchaseLine } from '../purchases/bills'
import { expensesFor, issuedFor, laterCosts, lostGst, purchasesFor } from './costs'
import { standsOf } from './money'
import { projects, type SavedProject } from './projects'
import { isLive, raBillsOf } from './raBills'
import { workLeftOn } from './raFigures'
import { WAGES } from './wageSheets'

interface Material {
  key: string
  name: string
  unit: string | null
  boughtMillis: number
  boughtPaise: number
  /**
   * Net of what came back: the returns are added again wherever the full outflow is needed.
   */
  issuedMillis: number
  /** Null where nobody knows what it had cost. */
  issuedPaise: number | null
  /** Of what was issued, what the site was not charged with already when it was bought, less what came back. */
  addedPaise: number
  /**
   * A warning only; no amount is changed because of it.
   */
  possibleDoubleCount: boolean
}

interface Bought {
  /** The item that it is, where it could not be counted in that one's own unit. */
  apartFrom: string | null
  name: string
  unit: string | null
  millis: number
  /** Of that, what was taken into stock: only this can be issued to the site. */
  storedMillis: number
  paise: number
}

const nameKey = (name: string): string => name.trim().toLowerCase()

/** In the item's own unit, where it is an item. */
function millisOf({ quantity, freeQuantity, unitFactor }: PurchaseLine): number {
  // A quantity that cannot be read counts as none. Free goods raise the quantity but not the
  // money.
  const millis = (qtyToMillis(quantity) ?? 0) + (qtyToMillis(freeQuantity ?? '0') ?? 0)
  return inBaseUnit(millis, unitFactor)
}

function boughtFor(shop: Shop, projectId: string): Map<string, Bought> {
  const bought = new Map<string, Bought>()
  const all = purchasesFor(shop, projectId)
  // Lines still waiting to be taken in count as bought but not as stored, so they never cover an
  // issue from stock.
  const notStored = new Set(all.flatMap(linesToTakeIn).map(({ id }) => id))
  for (const line of all.flatMap(({ lines }) => lines)) {
    // Only a line that can be counted in the item's own unit goes under the plain item id, the key
    // by which issues are found. Any other gets its unit in the key: "Cement " and "cement", both
    // by the bag and without an item, meet under "cement|bag".
    const item = line.productId ? products(shop.whole).find(line.productId) : null
    const isOwnUnit = !line.unit || line.unit === item?.unit || line.unitFactor !== null
    const unit = item && isOwnUnit ? (item.unit ?? null) : line.unit
    const key =
      item && isOwnUnit ? item.id : `${item?.id ?? nameKey(line.description)}|${unit ?? ''}`
    // The first line under a key settles name and unit; later ones add only to the sums.
    const { millis, storedMillis, paise, ...known } = bought.get(key) ?? {
      apartFrom: item && !isOwnUnit ? item.id : null,
      name: item?.name ?? line.description,
      unit,
      millis: 0,
      storedMillis: 0,
      paise: 0,
    }
    bought.set(key, {
      ...known,
      millis: millis + millisOf(line),
      storedMillis: storedMillis + (notStored.has(line.id) ? 0 : millisOf(line)),
      paise: paise + line.taxablePaise,
    })
  }
  return bought
}

/**
 * The value is zero and not null, so that a material never issued is not counted among those
 * without a known cost.
 */
const NOTHING_ISSUED = { millis: 0, valuePaise: 0, back: { millis: 0, paise: 0 } }

/**
 * Bought for the site, taken into stock and then issued to it, material costs once; what came back from it costs nothing.
 * What the supplier brought straight to the site is there beside whatever the shop's own stock has sent.
 */
function materialsOf(shop: Shop, projectId: string, costOf?: CostOf): Material[] {
  const bought = boughtFor(shop, projectId)
  const issued = new Map(issuedFor(shop, projectId, costOf).map((item) => [item.productId, item]))
  const names = new Set([...issued.values()].map(({ name }) => nameKey(name)))
  return [...new Set([...bought.keys(), ...issued.keys()])].map((key): Material => {
    const own = bought.get(key)
    const out = issued.get(key)
    const { millis, valuePaise: issuedPaise, back } = out ?? NOTHING_ISSUED
    const wentMillis = millis + back.millis
    // Say 100 were bought into stock for 5000 paise, 120 went out at 50 each and 40 came back. Of
    // the 6000 that went, the 20 not covered cost 1000; less 2000 for the returns, -1000 is added.
    // With the purchase that makes 4000, the price of the 80 that stayed. So the added amount may
    // be negative.
    const moreMillis = Math.max(0, wentMillis - (own?.storedMillis ?? 0))
    const wentPaise = (issuedPaise ?? 0) + back.paise
    const name = out?.name ?? own?.name ?? ''
    // The same thing under two records cannot be taken off each other.
    const isApart = !out && (issued.has(own?.apartFrom ?? '') || names.has(nameKey(name)))
    const isToTakeIn = own !== undefined && own.storedMillis < own.millis
    return {
      key,
      name,
      unit: out?.unit ?? own?.unit ?? null,
      boughtMillis: own?.millis ?? 0,
      boughtPaise: own?.paise ?? 0,
      issuedMillis: millis,
      issuedPaise,
      addedPaise:
        (wentMillis > 0 ? timesOver(wentPaise, moreMillis, wentMillis) : 0) -
        (issuedPaise === null ? 0 : back.paise),
      // Somebody may only have forgotten to take it in.
      possibleDoubleCount: isApart || (isToTakeIn && wentMillis > 0),
    }
  })
}

export function projectMaterials(shop: Shop, projectId: string): ProjectMaterials {
  projects(shop).get(projectId)
  return {
    items: materialsOf(shop, projectId).map(
      ({ boughtMillis, issuedMillis, addedPaise, ...material }) => ({
        ...material,
        boughtQty: milliText(boughtMillis),
        issuedQty: milliText(issuedMillis),
        totalPaise: material.boughtPaise + addedPaise,
      }),
    ),
  }
}

/**
 * In hundredths of a percent, and null where nothing was billed. The sign is set apart so that a
 * loss rounds like a profit of the same size: -2500 on 20000 gives -1250.
 */
const marginOf = (profitPaise: number, billedPaise: number): number | null =>
  billedPaise > 0
    ? (profitPaise < 0 ? -1 : 1) * timesOver(Math.abs(profitPaise), 10_000, billedPaise)
    : null

function profitOf(shop: Shop, project: SavedProject, costOf?: CostOf): ProjectProfit {
  const { id, contractValuePaise, variationPaise } = project
  const all = raBillsOf(shop, id)
  const sum = (paise: readonly number[]) => paise.reduce((so, far) => so + far, 0)
  // Only live RA bills with an issued invoice have a stand; the rest show up just in the count of
  // unbilled ones.
  const workBilledPaise = sum(standsOf(shop, id, all).map(({ bill }) => workLeftOn(bill)))
  const purchases = purchasesFor(shop, id)
  const purchasesPaise = sum(purchases.map(({ subtotalPaise }) => subtotalPaise))
  const expenses = expensesFor(shop, id)
  // Wages are recorded as expenses of their own category, so each expense falls on exactly one
  // side of this split.
  const [wages, others] = [true, false].map((isWage) =>
    sum(
      expenses
        .filter(({ category }) => (category === WAGES) === isWage)
        .map(({ taxablePaise }) => taxablePaise),
    ),
  ) as [number, number]
  const materials = materialsOf(shop, id, costOf)
  // Comes on top of the purchases and can lower the total. Stock issued without a known cost
  // enters as zero, which is why such materials are counted in the result.
  const materialsPaise = sum(materials.map(({ addedPaise }) => addedPaise))
  const lostGstPaise = lostGst(shop, purchases, expenses)
  const totalCostPaise = purchasesPaise + wages + others + materialsPaise + lostGstPaise
  const profitPaise = workBilledPaise - totalCostPaise
  return {
    contractValuePaise: contractValuePaise + variationPaise,
    workBilledPaise,
    purchasesPaise,
    expensesPaise: others,
    labourPaise: wages,
    materialsPaise,
    lostGstPaise,
    totalCostPaise,
    profitPaise,
    marginBps: marginOf(profitPaise, workBilledPaise),
    materialsWithoutCost: materials.filter(({ issuedPaise }) => issuedPaise === null).length,
    unbilledRaBills: all.filter((ra) => isLive(ra) && ra.invoiceId === null).length,
  }
}

export const projectProfit = (shop: Shop, id: string): ProjectProfit =>
  profitOf(shop, projects(shop).get(id))

export function projectsProfit(shop: Shop, isAll: boolean): ProjectsProfit {
  // Made once for the whole business and handed to each project's calculation.
  const costOf = laterCosts(shop.whole)
  const items = projects(shop)
    .list({ newestFirst: true })
    .filter(({ status }) => isAll || status === 'ACTIVE' || status === 'ON_HOLD')
    .map((project) => {
      const { workBilledPaise, totalCostPaise, profitPaise, marginBps } = profitOf(
        shop,
        project,
        costOf,
      )
      const { id: projectId, name, code } = project
      return { projectId, name, code, workBilledPaise, totalCostPaise, profitPaise, marginBps }
    })
  // The total margin is taken from the sums, not averaged: 1000 on 10000 and 0 on 30000 give 250,
  // not 500.
  const profitPaise = items.reduce((sum, item) => sum + (item.profitPaise ?? 0), 0)
  const billedPaise = items.reduce((sum, item) => sum + item.workBilledPaise, 0)
  return { items, totals: { profitPaise, marginBps: marginOf(profitPaise, billedPaise) } }
}
