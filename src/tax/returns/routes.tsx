/*
 * Ties the route gst to its screen and the screen's two ways out to the shell: going back, and
 * opening a draft.
 */
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import { GstScreen } from './hub/GstScreen'

export interface ReturnsInputs {
  gst: NoInputs
}

export const returnsRoutes: AreaRoutes<ReturnsInputs> = {
  // The draft opens under draftInvoice, a route that is not in this table, so the shell has to be
  // the one to open it.
  gst: ({ shell }) => (
    <GstScreen
      onBack={shell.back}
      onOpenDraft={(serverInvoiceId) => shell.open({ name: 'draftInvoice', serverInvoiceId })}
    />
  ),
}
