/*
 * Describes the boxes of the salon's forms as data: label, kind and limits. A key is also the name
 * under which a form's `check` and `send` get the value, so renaming one reaches into the forms.
 * Rules that span several fields stand in the `check` of the form.
 */
import {
  aboveZero,
  asking,
  atMost,
  choice,
  day,
  lines,
  money,
  moneyIn,
  needed,
  other,
  percent,
  phone,
  time,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import type { PickedService } from '#/desks/kit/rules/picks'
import type { PartyPick } from '#/documents/parts/partyPick'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { trk } from '#/i18n/tr'
import {
  type HairLength,
  MOST_DISCOUNT_BPS,
  MOST_SESSIONS,
  type ProductUsage,
  type RateGroup,
  type VisitLine,
} from './salon'

export const APPOINTMENT = {
  customer: other<PartyPick>(trk('Customer')),
  clientName: words(trk('Name'), 120),
  phone: phone(trk('Phone'), 20),
  startTime: time(trk('Time'), 5),
  service: other<PickedService>(trk('Service')),
  stylist: words(trk('Stylist'), 60),
}

/**
 * `shares` maps a name to raw text, so a half-typed amount can be kept; `splitOf` turns it into
 * paise.
 */
export const VISIT = {
  client: needed(other<PartyPick>(trk('Client'))),
  lines: needed(other<readonly VisitLine[]>(trk('Services')), trk('Add a service.')),
  note: lines(trk('Note for next time (colour formula, what they like)'), 500),
  tipPaise: money(trk('Tip the client gave (not part of the bill)')),
  /** What each gets, as it is typed. */
  shares: other<Readonly<Record<string, string>>>(trk('Tip share')),
}

/**
 * The message spells out the limits that the wrappers set, so its 1000 must change together with
 * `MOST_SESSIONS`.
 */
export const PACKAGE = {
  client: needed(other<PartyPick>(trk('Client'))),
  name: needed(words(trk('Package name'), 120)),
  service: needed(other<PickedService>(trk('Service it is for')), trk('Choose a service.')),
  sessions: needed(
    asking(
      trk('Type 1 to 1000 sessions.'),
      atMost(MOST_SESSIONS, aboveZero(whole(trk('Sessions')))),
    ),
  ),
  pricePaise: needed(money(trk('Price for the whole package'))),
  validDays: aboveZero(whole(trk('Valid for (days, empty = no end)'), 4)),
}

export const MONEY = {
  client: other<PartyPick>(trk('Client')),
  holderName: words(trk('Bought by (name)'), 120),
  amountPaise: needed(aboveZero(money(trk('Amount')))),
  source: moneyIn(choice(trk('Paid by'), ADVANCE_SOURCES, 'CASH', 'money')),
  validTill: day(trk('Last day to use it (optional)')),
}

/**
 * `tierId` has no options here because the tiers are the salon's own data. "Not set" is an empty
 * text in these choices, where `SalonClientFile` has null.
 */
export const CLIENT = {
  gender: choice<RateGroup | ''>(
    trk('Rate group'),
    [
      ['', trk('— not set —')],
      ['WOMEN', trk('Women')],
      ['MEN', trk('Men')],
      ['KIDS', trk('Kids')],
    ],
    '',
  ),
  hairLength: choice<HairLength | ''>(
    trk('Hair length'),
    [
      ['', trk('— not set —')],
      ['SHORT', trk('Short hair')],
      ['MEDIUM', trk('Medium hair')],
      ['LONG', trk('Long hair')],
    ],
    '',
  ),
  tierId: choice<string>(trk('Member tier'), [], ''),
  notes: lines(trk('What they like / allergies'), 500),
}

export const KEPT_VISIT = {
  stylists: other<readonly string[]>(trk('Stylist')),
  note: lines(trk('Note for this visit'), 500),
}

/**
 * For the box on each visit line, which is drawn outside `Boxes`. The limit of 60 equals that of
 * the stylist in `APPOINTMENT`.
 */
export const STYLIST = { kind: 'words', most: 60 } as const

/**
 * The limit is in basis points, 5000 being the 50 percent the message names.
 */
export const TIER = {
  name: needed(words(trk('Name'), 60)),
  discountBps: needed(
    asking(trk('Type a percent up to 50.'), atMost(MOST_DISCOUNT_BPS, percent(trk('% off')))),
  ),
}

/**
 * The keys have to match `VARIANTS`, as the rate card draws its boxes and reads its prices by
 * those names.
 */
export const RATES = {
  WOMEN: money(trk('Women')),
  MEN: money(trk('Men')),
  KIDS: money(trk('Kids')),
  SHORT: money(trk('Short hair')),
  MEDIUM: money(trk('Medium hair')),
  LONG: money(trk('Long hair')),
}

/**
 * The days may stay empty. Their range is tested in the form against `TOUCH_UP_DAYS`, so the
 * numbers in this label must follow it.
 */
export const SERVICE = {
  touchUpDays: whole(trk('Client is due again after (days, 7 to 730)'), 4),
  usage: needed(other<readonly ProductUsage[]>(trk('Products used in one sitting'))),
}
