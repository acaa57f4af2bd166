import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'

/** Under what somebody got for old things: neither cash nor books nor GST know of it. */
export const NotBilled = () => (
  <Body dim>{tr('This is a note. Write a bill for it, so that the money is in your books.')}</Body>
)
