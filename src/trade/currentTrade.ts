import { OTHER } from './data/templates'
import type { ScreenTemplate } from './rules/screenTemplate'
import { effectiveTemplate, registrationHidden, templateFor, tradeFor } from './rules/templateFor'
import type { TradeKey } from './rules/tradeKeys'
import { defaultSections } from './rules/tradeSections'

/** What the business record says about its trade; whatever is missing is not known. */
export interface TradeFacts {
  readonly industryType?: string | undefined
  readonly sections?: readonly string[] | undefined
  readonly hiddenModules?: readonly string[] | undefined
  readonly registrationType?: string | undefined
  /** How else it was registered lately: it may have returns of that time to file. */
  readonly registeredBefore?: readonly string[] | undefined
  /** The access boxes of the member who is signed in; without a list every box is allowed. */
  readonly myBoxes?: readonly string[] | undefined
  /** Told since each of the boxes is asked for. */
  readonly boxesCount?: true
}

export interface Access extends Pick<TradeFacts, 'myBoxes'> {
  /** What the person at a till may not do, though the account that is signed in there may. */
  readonly barred?: readonly string[]
}

interface CurrentTrade {
  facts: TradeFacts
  trade: TradeKey | null
  sections: readonly string[] | undefined
  template: ScreenTemplate
  access: Access
}

let current: CurrentTrade = {
  facts: {},
  trade: null,
  sections: undefined,
  template: OTHER,
  access: {},
}
const listeners = new Set<() => void>()

export const currentTradeState = (): CurrentTrade => current

export function onTradeChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function templateOf({ industryType, sections, hiddenModules, ...facts }: TradeFacts) {
  const template = effectiveTemplate(templateFor(industryType, sections), hiddenModules)
  const hidden = registrationHidden(facts.registrationType, facts.registeredBefore)
  return hidden.length === 0
    ? template
    : { ...template, rows: template.rows.filter((row) => !hidden.includes(row)) }
}

/** Takes over a shop's trade and tells every screen, when anything about it is new. */
export function holdTrade(facts: TradeFacts): void {
  if (JSON.stringify(facts) === JSON.stringify(current.facts)) return
  const { industryType, sections, myBoxes } = facts
  const trade = industryType ? tradeFor(industryType) : null
  const sameBoxes = JSON.stringify(myBoxes) === JSON.stringify(current.access.myBoxes)
  // A shop that never chose has what its trade starts with, on its bills as on its screens.
  const held = trade && !sections?.length ? defaultSections(trade) : sections
  current = {
    facts,
    trade,
    // The same list stays: a till that is in use would begin anew with another one.
    sections: JSON.stringify(held) === JSON.stringify(current.sections) ? current.sections : held,
    template: templateOf(facts),
    access: sameBoxes ? current.access : { ...current.access, myBoxes },
  }
  for (const listener of listeners) listener()
}

/** Told by the till who stands at it. */
export function barBoxes(barred: readonly string[]): void {
  if (barred.join() === (current.access.barred ?? []).join()) return
  current = { ...current, access: { ...current.access, barred } }
  for (const listener of listeners) listener()
}
