/*
 * Offers the document templates as tiles with previews, at first only the leading few and then all
 * on request. The list comes from the catalogue, or from the built-in table while there is no
 * catalogue. Saving sets the template for this kind of document and reloads the look.
 */
import { tr, trf } from '#/i18n/tr'
import { setTemplatePreference } from '#/sell/issued/delivery/client'
import { TEMPLATES } from '#/sell/issued/delivery/rules/documentTables'
import { Link } from '#/ui/Link'
import type { ChangeCardProps } from '../parts/cardProps'
import { useKept } from '../parts/useKept'
import { Choices } from './parts/Choices'
import { PreviewImg } from './parts/PreviewImg'
import { useBillLook } from './parts/useBillLook'

const FIRST = 6

/**
 * Given the same shape as catalogue entries; the empty bestFor simply leaves the tile without a
 * hint.
 */
const BUILT_IN = TEMPLATES.map(({ value, label }) => ({ id: value, label, bestFor: '' }))

export function TemplateChoices({ change, ...card }: ChangeCardProps) {
  const { online, doc, docWord, catalogue, reload, template } = useBillLook(change)
  // Kept under a name of its own, apart from the choice that Choices keeps.
  const [isWhole, setWhole] = useKept('all templates', () => false)
  const all = catalogue?.templates ?? BUILT_IN
  // A cut from the front, so tile 4 is still tile 4 once all are shown. Choices sees only these,
  // so a said 9 finds no tile until the list is opened.
  const shown = isWhole ? all : all.slice(0, FIRST)
  return (
    <>
      <Choices
        {...card}
        intro={trf('Your {0}, drawn with your own details:', docWord)}
        offline={!online}
        items={shown.map(({ id, label, bestFor }, at) => ({
          key: id,
          label: tr(label),
          hint: bestFor && tr(bestFor),
          current: id === template,
          preview: <PreviewImg template={id} label={tr(label)} doc={doc} online={online} />,
          confirm: trf('Use template {0} ({1}) for every {2}', at + 1, tr(label), docWord),
          apply: async () => {
            // No colour is passed here, only the template and the kind of document.
            await setTemplatePreference(id, doc)
            reload()
            return trf('Done. Every {0} now prints with {1}.', docWord, tr(label))
          },
        }))}
      />
      {shown.length < all.length && (
        <Link label={trf('Show all {0} templates', all.length)} onPress={() => setWhole(true)} />
      )}
    </>
  )
}
