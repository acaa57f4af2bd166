import type {
  GuideChoice,
  GuideFigures,
  GuideReply,
  ServerScreen,
} from '#/assistant/rules/guideReply'
import type { GuideLang } from '#/assistant/rules/languages'
import type { PendingDraft } from '#/assistant/rules/pendingOf'
import type { ItemMatch, PartyRef, PreparedAction } from '#/assistant/rules/preparedAction'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import type { Call } from '../../frame/area'
import type { Shop } from '../../frame/shop'
import { pricesToday } from '../jewellery/ornamentPrices'
import { soundsIn } from './names/NameBook'
import type { KnownItem, KnownParty, ShopNames } from './names/shopNames'
import { sentence, type Sentence } from './sentences'
import type { Said } from './words/said'

/** A question with all that its answer needs. */
export interface Asked {
  /** What the member may see of it. */
  shop: Shop
  said: Said
  names: ShopNames
  /** Of the answer. */
  lang: GuideLang
  /** What the application speaks. */
  appLang: string
  today: string
  role: Call['access']['role']
  can: (box: AccessBox) => boolean
  nameable: Call['nameable']
  invoiceId: string | null
  pending: PendingDraft | null
  registry: readonly ServerScreen[]
}

export const base = (asked: Asked) => ({
  route: null,
  anchor: null,
  steps: [],
  prepared: null,
  proposalId: null,
  logged: false,
  lang: asked.lang,
  via: 'ai' as const,
})

export const say = (
  { lang }: Pick<Asked, 'lang'>,
  key: Sentence,
  ...values: (string | number)[]
): string => sentence(lang, key, ...values)

export const answer = (asked: Asked, text: string, figures?: GuideFigures): GuideReply => ({
  ...base(asked),
  kind: 'answer',
  say: text,
  ...(figures && { figures }),
})

export const cannot = (asked: Asked, key: Sentence): GuideReply => ({
  ...base(asked),
  kind: 'cannot',
  say: say(asked, key),
  logged: key === 'notUnderstood',
})

/** Most work misses nothing, and has nothing in it that looks odd. */
type Proposed<One = PreparedAction> = One extends PreparedAction
  ? Omit<One, 'need' | 'checks'> & Partial<Pick<One, 'need' | 'checks'>>
  : never

export const propose = (asked: Asked, text: string, prepared: Proposed): GuideReply => ({
  ...base(asked),
  kind: 'prepare',
  say: text,
  prepared: { need: [], checks: [], ...prepared },
})

/** A card to be chosen, beside others. */
export const cardChoice = (label: string, reply: GuideReply): GuideChoice => ({
  anchorId: '',
  screenId: '',
  label,
  where: '',
  reply,
})

/** What was typed or said for a card that is still open, as the phone sends it along. */
export type OpenFields = Readonly<Record<string, unknown>>

/** A kind of work, and how it stands on a card. */
export interface Work {
  action: PreparedAction['action']
  /** Any one of them allows it. */
  boxes: readonly AccessBox[]
  /** For these alone, whatever their boxes. */
  roles?: readonly Asked['role'][]
  prepare: (asked: Asked) => GuideReply
  /**
   * Changes the card that is open by what was said since.
   *
   * @param isAnew whether it asks for such work by itself: it may be about somebody else
   */
  amend?: (asked: Asked, open: OpenFields, isAnew: boolean) => GuideReply
}

const isSaid = (value: unknown): boolean => value !== undefined && value !== null && value !== ''

const isFields = (value: unknown): value is OpenFields =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** What was said last counts; what it leaves open stays. */
function laidOver<State extends object>(before: State, said: State): State {
  const after = new Map<string, unknown>(Object.entries(before))
  for (const [name, value] of Object.entries(said)) {
    const old = after.get(name)
    if (isFields(value) && isFields(old)) after.set(name, laidOver(old, value))
    else if (isSaid(value) && !(Array.isArray(value) && value.length === 0)) after.set(name, value)
  }
  return Object.fromEntries(after) as State
}

interface Drafting<State extends object> extends Omit<Work, 'prepare' | 'amend'> {
  /** @param isMore whether it is said to a card that is open */
  read: (asked: Asked, isMore: boolean) => State
  /** What an open card holds; `said` tells where that is about to be replaced as a whole. */
  opened: (fields: OpenFields, said: State) => State
  /** Whom or what it is about. Named anew, it is other work of the same kind, and nothing of the open card stays. */
  about?: (state: State) => string | undefined
  build: (asked: Asked, state: State) => GuideReply
}

/** Work whose card may be changed by the next question. */
export const drafting = <State extends object>({
  read,
  opened,
  about = () => undefined,
  build,
  ...work
}: Drafting<State>): Work => ({
  ...work,
  prepare: (asked) => build(asked, read(asked, false)),
  amend: (asked, fields, isAnew) => {
    const more = read(asked, true)
    const open = opened(fields, more)
    if (isAnew) {
      const anew = read(asked, false)
      if (isOther(about(anew), about(open))) return build(asked, anew)
    }
    return build(asked, laidOver(open, more))
  },
})

/** "Ramesh" is still Ramesh Patel. */
function isOther(said: string | undefined, open: string | undefined): boolean {
  if (!said || !open) return false
  const [first, second] = [soundsIn(said), soundsIn(open)]
  const [short, long] = first.length < second.length ? [first, second] : [second, first]
  return !short.every((word) => long.includes(word))
}

export const partyRef = (known: KnownParty | null): PartyRef | null =>
  known && { contactId: known.id, name: known.party.displayName }

export function itemMatch({ can, shop }: Asked, known: KnownItem | null): ItemMatch | null {
  if (!known) return null
  const { purchasePricePaise, hsnCode, defaultGstRateBps } = known.item
  return {
    productId: known.id,
    name: known.name,
    ...(known.isService && { isService: true }),
    unit: known.unit,
    sellingPricePaise: pricesToday(shop)(known.item),
    purchasePricePaise: can('reports.read') ? (purchasePricePaise ?? null) : null,
    hsnCode: hsnCode ?? null,
    gstRateBps: defaultGstRateBps ?? null,
  }
}
