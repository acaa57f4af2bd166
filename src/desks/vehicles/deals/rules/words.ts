/*
 * Maps the codes of deals and enquiries to the words shown for them. The texts are only marked
 * with trk here and are translated where they are drawn. The Record types demand a word for each
 * code, so a code added in deal.ts doesn't compile until it has one here.
 */
import { trk } from '#/i18n/tr'
import type { DealPaper, DealStage, EnquirySource, EnquiryStatus, PdiCheck, RtoStep } from './deal'

/**
 * PDI reads as done because Inspection moves a deal there after its full list is saved.
 */
export const STAGE_WORDS: Readonly<Record<DealStage, string>> = {
  BOOKED: trk('Booked'),
  ALLOTTED: trk('Allotted'),
  PDI: trk('PDI done'),
  DELIVERED: trk('Delivered'),
  CANCELLED: trk('Cancelled'),
}

/**
 * The order here doesn't matter to the inspection, which draws its chips in the order of
 * PDI_CHECKS.
 */
export const PDI_WORDS: Readonly<Record<PdiCheck, string>> = {
  battery: trk('Battery'),
  tyres: trk('Tyres and air'),
  fuel: trk('Fuel'),
  toolkit: trk('Toolkit and jack'),
  keys: trk('Both keys'),
  manual: trk('Manual and service book'),
  plate: trk('Number plate'),
  clean: trk('Washed and clean'),
}

export const RTO_WORDS: Readonly<Record<RtoStep, string>> = {
  NOT_STARTED: trk('Not started'),
  APPLIED: trk('Applied'),
  TEMP_NO: trk('Temporary number'),
  REGISTERED: trk('Registered'),
  RC_RECEIVED: trk('RC received'),
  HANDED_OVER: trk('RC handed over'),
}

export const PAPER_WORDS: Readonly<Record<DealPaper, string>> = {
  'booking-slip': trk('Booking slip'),
  inspection: trk('Inspection list'),
  'delivery-note': trk('Delivery note'),
}

/**
 * The order counts: boxes.ts builds the choices of a new enquiry from the keys of this object, so
 * moving a line moves the choice.
 */
export const SOURCE_WORDS: Readonly<Record<EnquirySource, string>> = {
  WALK_IN: trk('Walked in'),
  PHONE: trk('Phone call'),
  REFERRAL: trk('Referral'),
  ONLINE: trk('Online'),
  OTHER: trk('Other'),
}

export const ENQUIRY_WORDS: Readonly<Record<EnquiryStatus, string>> = {
  OPEN: trk('state|Open'),
  TEST_DRIVE: trk('Test drive'),
  BOOKED: trk('Booked'),
  LOST: trk('Lost'),
}
