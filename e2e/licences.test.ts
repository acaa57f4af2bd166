/*
 * Attaches a small PDF to a licence on a phone, opens it in a second page, and checks that the
 * application itself stays where it was.
 */
import { test } from './test'

test('the scan of a licence is kept with it, and opens beside the application', async ({
  open,
}) => {
  const phone = await open('full', { signedIn: true, route: { name: 'documents' } })
  const { page } = phone
  await phone.press('Weights & measures')
  // The wait starts before the press that opens the picker, otherwise the event could pass
  // unheard.
  const picker = page.waitForEvent('filechooser')
  await phone.press('Attach PDF or photo')
  await (
    await picker
  ).setFiles({
    name: 'scales.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.4 scales'),
  })
  await phone.sees('Scan attached to Weights & measures.')
  await phone.press('Weights & measures')
  const beside = page.context().waitForEvent('page')
  await phone.press('Open scan')
  // Resolves only when a new page has opened. The licence must still be showing in the old one.
  await beside
  await phone.sees('Remove this licence')
})
