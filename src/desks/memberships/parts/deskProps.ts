import type { EnrolWords } from '#/trade/rules/tradeWords'
import type { BillRef, Enrolment, EnrolmentSection } from '../rules/enrolment'

/** What the list, the form, the page of one enrolment and the tabs are told by the desk. */
export interface DeskProps {
  /** In English, as the shop calls whom it enrols. */
  words: EnrolWords
  /** Those of the shop that enrol people. */
  sections: readonly EnrolmentSection[]
  /** Its name, for messages and papers. */
  shop: string
  /** Opens a bill by its id on the server. */
  openBill: (bill: BillRef) => void
}

/** What a card on the page of one enrolment is told. */
export interface CardProps {
  e: Enrolment
  /** False once it is cancelled. */
  open: boolean
  /** Reads the enrolment again. A form of the kit has that done by itself. */
  onChanged: () => void
  /** Tells somebody what was done. */
  onNote: (text: string) => void
}
