/*
 * Answers what a member has agreed to and takes new answers, kept for each user of a shop apart.
 * GET /consent sends the member's stored answers along with the notices to show, and PUT /consent
 * stores one answer under a notice's code. An answer given under another notice version comes back
 * with restatementNeeded set.
 */
import { z } from 'zod'
import { PERSONAL_DATA } from '#/settings/data/account/rules/personalData'
import { consentsOf, keepConsent, NOTICE_VERSION } from '../core/consents'
import { area } from '../frame/area'
import { everyMember } from '../frame/rights'

const { name, phone, email, records, voice, photos, questions } = PERSONAL_DATA

/**
 * The codes here are also the ones that PUT /consent takes, so a new notice can be answered as
 * soon as it stands in this list.
 */
const NOTICES = [
  {
    code: 'TOS',
    title: 'Terms of service',
    purpose: 'The rules for using the app.',
    dataCollected: [],
    sharedWith: [],
    ifDeclined: 'The app cannot be used.',
    required: true,
    active: true,
  },
  {
    code: 'PRIVACY',
    title: 'Privacy policy',
    purpose: 'To keep your shop’s records and make its bills and returns.',
    dataCollected: [name, phone, email, records],
    sharedWith: [],
    ifDeclined: 'The app cannot be used.',
    required: true,
    active: true,
  },
  {
    code: 'AI_PROCESSING',
    title: 'AI for voice and scan',
    purpose: 'To fill in a bill from your words, or a form from a photo.',
    dataCollected: [voice, photos, questions],
    sharedWith: [],
    ifDeclined: 'Voice billing, document scan and the guide stay off.',
    required: false,
    active: true,
  },
  {
    code: 'MARKETING',
    title: 'Updates and offers',
    purpose: 'To tell you what is new, and of offers.',
    dataCollected: [phone, email],
    sharedWith: [],
    ifDeclined: 'You get no news and offers.',
    required: false,
    active: true,
  },
]

export const answers = area({
  answers: {
    'GET /consent': everyMember(({ shop, user }) => ({
      state: consentsOf(shop, user.id).map(({ code, granted, noticeVersion }) => ({
        code,
        granted,
        noticeVersion,
        restatementNeeded: noticeVersion !== NOTICE_VERSION,
      })),
      notices: NOTICES,
    })),

    'PUT /consent': everyMember(({ shop, user, body }) => {
      // A code that is not among the notices fails here, before anything is stored. Taking consent
      // back is the same request with granted false.
      const { purposeCode, granted } = body(
        z.object({ purposeCode: z.enum(NOTICES.map(({ code }) => code)), granted: z.boolean() }),
      )
      keepConsent(shop, user.id, purposeCode, granted)
    }),
  },
})
