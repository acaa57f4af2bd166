/*
 * Offers two equally wide buttons for one link: the first hands the url to the share function as
 * plain text, the second opens it.
 */
import { tr, trc } from '#/i18n/tr'
import { openLink } from '#/platform/links'
import { shareText } from '#/platform/share'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'

export const LinkButtons = ({ url }: { url: string }) => (
  <BtnRow>
    <Btn flex={1} kind="ghost" label={tr('Share link')} onPress={() => void shareText(url)} />
    <Btn flex={1} kind="ghost" label={trc('button', 'Open')} onPress={() => void openLink(url)} />
  </BtnRow>
)
