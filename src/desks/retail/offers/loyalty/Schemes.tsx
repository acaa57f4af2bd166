/*
 * Lists the schemes with their items, under the form that adds one.
 */
import { Answer } from '#/desks/kit/Answer'
import { Removable } from '#/desks/kit/Removable'
import { tr } from '#/i18n/tr'
import { useLoad } from '#/ui/page/useLoad'
import { deleteScheme, listSchemeItems } from '../client'
import { SchemeForm } from './SchemeForm'

/** What the bill takes off by itself when an item is added. */
export function Schemes() {
  // The rows wait for this load, but the form does not. The name comes from the scheme itself, the
  // line under it from the item it is on.
  const schemes = useLoad(listSchemeItems)
  return (
    <>
      <SchemeForm />
      <Answer load={schemes}>
        {({ items }) => (
          <Removable
            items={items}
            none={tr('No schemes yet.')}
            asks={tr('Remove this scheme?')}
            sends="DELETE /offers/schemes"
            doing={tr('change the offers')}
            remove={deleteScheme}
            wordsOf={({ name, productName }) => ({ title: name, sub: productName })}
          />
        )}
      </Answer>
    </>
  )
}
