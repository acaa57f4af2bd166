import type { GuideLang, MessageLang } from './languages'
import type { PreparedAction } from './preparedAction'
import type { GuideSetting } from './guideCan'

/** A step of the coach: where to go, what to ring there, and what to say. */
export interface GuideStep {
  /** The id of a screen in the guide's rows, not a route. */
  readonly route: string
  /** Null for the screen as a whole. */
  readonly anchor: string | null
  readonly say: string
}

/** The shop's figures in an answer. All money is in paise; null where it is not known. */
export type GuideFigures =
  | {
      readonly topic: 'sales_today'
      readonly salesPaise: number | null
      readonly bills: number | null
    }
  | { readonly topic: 'sales_month'; readonly salesPaise: number | null }
  | {
      readonly topic: 'top_debtors'
      readonly totalPaise: number | null
      readonly parties: readonly {
        readonly contactId: string
        readonly name: string
        readonly balancePaise: number | null
      }[]
    }
  | {
      readonly topic: 'party_balance'
      readonly found: boolean
      readonly balancePaise: number | null
    }
  | {
      readonly topic: 'item_stock'
      readonly found: boolean
      readonly quantity: string | null
      readonly item: { readonly unit: string | null } | null
    }

export const CHANGE_DOCUMENTS = [
  'INVOICE',
  'ESTIMATE',
  'CREDIT_NOTE',
  // Only the server names it.
  'SALES_DEBIT_NOTE',
  'DELIVERY_CHALLAN',
  'RECEIPT',
  'SALES_ORDER',
] as const
export const GUIDE_PRINT_OPTIONS = ['salesperson', 'mrp', 'google_review'] as const
export const GUIDE_ALERT_OPTIONS = ['owner_alerts', 'staff_alerts', 'digest'] as const

/** A setting that the guide offers to change; null for what the question did not say. */
export interface GuideChange {
  readonly setting: GuideSetting
  /** Of a bill's template or colour. */
  readonly document: (typeof CHANGE_DOCUMENTS)[number] | null
  /** Of what is printed, of the alerts; "mode" of a theme that was named. */
  readonly option:
    | (typeof GUIDE_PRINT_OPTIONS)[number]
    | (typeof GUIDE_ALERT_OPTIONS)[number]
    | 'mode'
    | null
  readonly value:
    | 'on'
    | 'off'
    | 'daily'
    | 'weekly'
    | 'en'
    | 'hi'
    | 'gu'
    | 'dark'
    | 'light'
    | 'system'
    | null
}

export interface GuideChoice {
  /** The id of an anchor, or of a screen. */
  readonly anchorId: string
  readonly screenId: string
  readonly label: string
  /** The name of its screen; empty for a screen itself. */
  readonly where: string
  /** Of work or a figure, which have no place: what a press shows as if it had just come. */
  readonly reply?: GuideReply
}

/** What the guide answers, whether this phone or the server found it. */
export interface GuideReply {
  readonly kind: 'navigate' | 'answer' | 'change' | 'prepare' | 'cannot'
  readonly say: string
  readonly route: string | null
  readonly anchor: string | null
  readonly steps: readonly GuideStep[]
  readonly related?: readonly { readonly screenId: string; readonly label: string }[]
  readonly choices?: readonly GuideChoice[]
  readonly prepared: PreparedAction | null
  /** It puts right what stands on the open card, which can't be saved any more. */
  readonly corrects?: boolean
  readonly proposalId: string | null
  readonly change?: GuideChange
  readonly figures?: GuideFigures
  /** The server has noted the question, since nothing here serves it. */
  readonly logged: boolean
  readonly lang?: MessageLang
  /** "map" where this phone answered. */
  readonly via?: 'map' | 'ai'
}

/** What every answer has that was found on this phone. */
export const onThisPhone = (
  lang: GuideLang,
  reply: Partial<GuideReply> & Pick<GuideReply, 'kind' | 'say'>,
): GuideReply => ({
  route: null,
  anchor: null,
  steps: [],
  ...reply,
  prepared: null,
  proposalId: null,
  logged: false,
  lang,
  via: 'map',
})

/** A row of the guide's table as a question carries it to the server. */
export interface ServerScreen {
  readonly id: string
  readonly title: string
  readonly about: string
  readonly anchors: readonly { readonly id: string; readonly about: string }[]
}
