/*
 * Builds a card from one enrolment, prints it and reports the outcome. The enrolment's values and
 * the translated labels go separately into memberCardHtml, and the HTML goes on to printSmallHtml.
 * The caller gets no result back: tellPrinted stays silent on success and shows an alert
 * otherwise.
 */
import { tr } from '#/i18n/tr'
import { printSmallHtml } from '#/sell/issued/files/printFiles'
import { fmtDay } from '#/ui/doc/fmtDay'
import { memberCardHtml } from '../papers/memberCardHtml'
import type { Enrolment } from '../rules/enrolment'
import { familyNames } from '../rules/enrolmentFacts'
import { tellPrinted } from './tellPrinted'

/** Prints the card that a member carries to the door. */
export async function printMemberCard(e: Enrolment, shop: string): Promise<void> {
  // tradeFields may be null; the empty object lets the lookups below give undefined instead of
  // throwing.
  const fields = e.tradeFields ?? {}
  // validTill is null for a plan without an end, and the && keeps fmtDay from being called with
  // it.
  const html = memberCardHtml(
    {
      shop,
      name: e.customerName ?? '',
      memberNo: fields['memberNo'],
      planName: e.planName,
      validTill: e.validTill && fmtDay(e.validTill),
      photo: e.photo,
      trainer: fields['trainerName'],
      locker: fields['lockerNo'],
      accessCard: fields['accessCardNo'],
      others: familyNames(fields['familyMembers']),
      phone: e.customerPhone,
    },
    {
      member: tr('Member'),
      memberNo: tr('Member no.'),
      plan: tr('Plan'),
      validTill: tr('Valid till'),
      trainer: tr('Trainer'),
      locker: tr('Locker no.'),
      accessCard: tr('Access card no.'),
      alsoOnPlan: tr('Others on this plan'),
      phone: tr('Phone'),
    },
  )
  tellPrinted(await printSmallHtml(html), tr('Could not print the card'))
}
