/*
 * Judges how well a shop keeps its duties on privacy, as a list of findings that foundationOf
 * turns into a score, a status and blockers. Waiting requests, agreement to the notice and people
 * not seen lately carry a share and so move the score; the other two findings only inform. The
 * people are read once and handed to each finding that needs them, while the requests are read
 * from the shop's records.
 */
import { indiaDay } from '#/billing/indiaDay'
import { dayLabel } from '#/billing/upcomingRate'
import type { CentreFoundation } from '#/settings/team/centres/client'
import type { Shop } from '../../frame/shop'
import { NOTICE_VERSION } from '../consents'
import { DAY, type Finding, foundationOf, namesOf, outOf, seenLately, shareOf } from './foundation'
import { peopleOf, type Person } from './people'
import { privacyRequests, waitingRequests } from './requests'

/** The law leaves a shop this long to answer. */
const MOST_DAYS = 90

function waiting(shop: Shop): Finding {
  // The first in this list is reported as the oldest, so the text holds only while waitingRequests
  // gives the earliest first.
  const open = waitingRequests(shop)
  const [oldest] = open
  // Exactly 90 days is still in time. With two open requests, one of them 91 days old, the share
  // is 0, the blocker counts 1, and the grave mark locks the whole centre.
  const late = open.filter(
    ({ createdAt }) => shop.db.now() - Date.parse(createdAt) > MOST_DAYS * DAY,
  )
  return {
    evidence: {
      key: 'waiting',
      label: 'Requests that wait',
      value: open.length,
      ...(oldest && {
        detail: `The oldest was raised on ${dayLabel(indiaDay(oldest.createdAt))}.`,
      }),
    },
    // One that waits in time is half done.
    share: open.length === 0 ? 1 : late.length > 0 ? 0 : 0.5,
    blocker:
      late.length > 0
        ? `Requests that have waited longer than the law allows, 90 days: ${late.length}.`
        : open.length > 0 && `Requests that wait for an answer: ${open.length}.`,
    isGrave: late.length > 0,
  }
}

const answered = (shop: Shop): Finding => ({
  evidence: {
    key: 'answered',
    label: 'Requests answered',
    value: privacyRequests(shop).count({ status: 'resolved' }),
  },
})

function agreed(people: readonly Person[]): Finding {
  // Agreement counts only for the present NOTICE_VERSION, so a new version puts everybody here
  // until they agree again. With 1 of 4 missing the value is 3/4 and the share 0.75.
  const missing = people.filter(({ agreedToNotice }) => !agreedToNotice)
  return {
    evidence: {
      key: 'notice',
      label: 'People who agreed to the privacy notice',
      detail: `Version ${NOTICE_VERSION} of the notice`,
      value: outOf(people, missing),
    },
    share: shareOf(people.length - missing.length, people.length),
    blocker:
      missing.length > 0 &&
      `Have not agreed to the privacy notice yet, under Menu, Settings, My Account, Privacy: ${namesOf(missing)}.`,
  }
}

const seeingAll = (people: readonly Person[]): Finding => ({
  evidence: {
    key: 'customers',
    label: 'People who see every customer',
    value: people.filter(
      ({ boxes, recordScope }) => recordScope === 'ALL' && boxes.includes('contacts.read'),
    ).length,
  },
})

export function complianceFoundation(shop: Shop): CentreFoundation {
  const people = peopleOf(shop)
  return foundationOf([
    waiting(shop),
    answered(shop),
    agreed(people),
    seenLately(shop, people),
    seeingAll(people),
  ])
}
