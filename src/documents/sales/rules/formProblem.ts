import { tr } from '#/i18n/tr'

/** Why a form cannot be sent: what to look at, and what is wrong with it. */
export interface FormProblem {
  title: string
  text: string
}

export const problemWith = {
  customer: (text: string): FormProblem => ({ title: tr('Choose a customer'), text }),
  items: (text: string): FormProblem => ({ title: tr('Check the items'), text }),
  details: (text: string): FormProblem => ({ title: tr('Check the details'), text }),
  date: (text: string): FormProblem => ({ title: tr('Check the date'), text }),
}
