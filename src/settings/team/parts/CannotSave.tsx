import { tr } from '#/i18n/tr'
import { Note } from '#/ui/page/Note'
import type { Saves } from '../rules/saveRights'
import { useMaySave } from '../useMaySave'

/** The first thing in a form: nobody types all of it to be refused at its end. */
export const CannotSave = ({ form }: { form: Saves }) =>
  useMaySave(form) ? null : <Note>{tr('Your account cannot save this. Ask the owner.')}</Note>
