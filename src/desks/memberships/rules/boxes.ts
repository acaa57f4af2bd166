/*
 * Describes the forms for enrolling somebody, changing an enrolment and setting up a plan. Each
 * form maps the keys of a body to fields, and the wrappers around a field say whether it must be
 * filled and with which message. The keys of ENROL are those of EnrolBody, and the keys of PLAN
 * those of FeePlanBody, so a renamed key has to change in both places. A picked customer is read
 * as its serverId, or as null where it has none; written back from an id alone, its name is blank.
 */
import {
  aboveZero,
  choice,
  day,
  money,
  needed,
  other,
  own,
  percent,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { PartyPick } from '#/documents/parts/partyPick'
import { trk } from '#/i18n/tr'
import {
  CYCLE_WORDS,
  type EnrolmentFields,
  type EnrolmentSection,
  type PlannedInstalment,
  SECTION_WORDS,
} from './enrolment'

/** Somebody new. */
export const ENROL = {
  contactId: needed(
    own<string, PartyPick | null>(
      trk('Who pays (customer)'),
      trk('Choose who pays.'),
      null,
      (pick) => pick?.serverId ?? null,
      (serverId) => ({ serverId, name: '' }),
    ),
    trk('Choose who pays.'),
  ),
  feePlanId: needed(other<string>(trk('Plan')), trk('Choose a plan.')),
  startOn: needed(day(trk('Starts on'))),
  tradeFields: other<EnrolmentFields>(trk('Details')),
  notes: words(trk('Notes'), 300),
  /** Of whoever has come with the shop's old register. */
  paidBefore: other<boolean>(trk('Paid in the old register: make no bill')),
  /** "asking" while the parts of the fee are being worked out. */
  instalments: other<readonly PlannedInstalment[] | 'asking'>(trk('Instalments')),
}

export const DETAILS = { tradeFields: other<EnrolmentFields>(trk('Details')) }

/**
 * Both may stay blank. The range for an end day is kept in freezeUntilProblem: after today, and at
 * most 366 days ahead.
 */
export const FREEZE = {
  until: day(trk('Frozen until (optional)')),
  reason: words(trk('Reason (optional)'), 200),
}

export const OTHER_PLAN = {
  feePlanId: needed(other<string>(trk('New plan')), trk('Choose a plan.')),
  effectiveOn: needed(day(trk('period|From'))),
}

export const TICK = { note: words(trk('Note (optional), e.g. Legs'), 120) }

/**
 * Keyed by ClassSection, so the form is looked up by the section; a gym has no entry because it
 * keeps no classes or areas.
 */
export const NEW_CLASS = {
  coaching: { name: needed(words(trk('New class / batch'), 40)) },
  subscription: { name: needed(words(trk('New area / route'), 60)) },
}

/**
 * The type does not force this list to be complete. A section added to ENROLMENT_SECTIONS must be
 * given words in SECTION_WORDS to compile, but has to be added here by hand to be offered.
 */
const SECTIONS: readonly (readonly [EnrolmentSection, string])[] = [
  ['gym', SECTION_WORDS.gym],
  ['coaching', SECTION_WORDS.coaching],
  ['subscription', SECTION_WORDS.subscription],
]

/**
 * The keys are strings, and `as const` lets PLAN take its type for seats from them; FeePlan.seats
 * is a number.
 */
const SEATS = [
  ['1', trk('1 — one person')],
  ['2', trk('2 — couple plan')],
  ['3', trk('3 — family plan')],
  ['4', trk('4 — family plan')],
  ['5', trk('5 — family plan')],
  ['6', trk('6 — family plan')],
] as const

/**
 * durationDays matters more than cycle for how a plan is billed: billingModeOf calls a MONTHLY
 * plan with 30 days a pack, the same plan without days recurring, and ONE_TIME without days a
 * one-time fee.
 */
export const PLAN = {
  name: needed(words(trk('Plan name'), 120)),
  section: choice<EnrolmentSection>(trk('For'), SECTIONS, 'gym'),
  serviceItemId: needed(other<string>(trk('Service it bills')), trk('Choose a service.')),
  pricePaise: needed(money(trk('Fee (₹)'))),
  cycle: choice(trk('How often'), CYCLE_WORDS, 'MONTHLY'),
  durationDays: aboveZero(whole(trk('Valid for (days) — a pack'), 4)),
  joiningServiceItemId: other<string>(trk('Joining / admission fee — service')),
  joiningFeePaise: money(trk('Joining fee (₹)')),
  seats: choice<(typeof SEATS)[number][0]>(trk('People covered by one fee'), SEATS, '1'),
  sessions: aboveZero(whole(trk('Sessions included (personal training)'), 4)),
  siblingDiscountBps: percent(trk('Sibling discount % (second child onwards)')),
  termFrom: day(trk('Term starts (optional)')),
  termTill: day(trk('Term ends')),
  reconnectFeePaise: money(trk('Reconnection fee (₹)')),
  isActive: choice(
    '',
    [
      [true, trk('Takes new enrolments')],
      [false, trk('Switched off')],
    ],
    true,
  ),
}
