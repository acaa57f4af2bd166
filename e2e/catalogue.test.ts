/*
 * Makes a category on a phone and an own box on a tablet, then fills in both on one item with the
 * tablet. The category thus has to reach a device other than the one that made it.
 */
import { test } from './test'

test('a category and an own box are made once, and every item form has them', async ({ open }) => {
  const phone = await open('full', { signedIn: true, route: { name: 'itemCategories' } })
  await phone.sees('Dairy & eggs')
  await phone.type('New category', 'Festival')
  await phone.press('Add category')
  await phone.sees('Festival added.', 'Festival')

  const tablet = await open('full', {
    size: 'tablet',
    signedIn: true,
    route: { name: 'customFields' },
  })
  await tablet.press('+ Add a box')
  await tablet.type('Name of the box', 'Rack no.')
  await tablet.press('Save')
  await tablet.sees('Rack no.')

  await tablet.press('Back')
  await tablet.press('Items')
  await tablet.press(/^AA cells 2 pcs/)
  await tablet.press('More about this item')
  await tablet.press('Festival')
  await tablet.type('Rack no.', 'B-3')
  await tablet.press('Save changes')
  await tablet.sees('AA cells 2 pcs saved.')
  await tablet.press('Festival')
  await tablet.sees(/^AA cells 2 pcs/)
  // The other cells were not put into the category, so their absence shows that it really filters
  // the list.
  await tablet.seesNo(/^AA cells 4 pcs/)
})
