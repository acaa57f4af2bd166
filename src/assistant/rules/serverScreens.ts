import type { Lang } from '#/i18n/tr'
import type { ServerScreen } from './guideReply'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'

/** One row as a question carries it: its name in both languages, so that the server finds either. */
export function serverScreenOf(
  { id, title, about, anchors = [] }: GuideScreen,
  translate: (text: string) => string,
  lang: Lang,
): ServerScreen {
  const translated = translate(title)
  return {
    id,
    title: lang === 'en' || translated === title ? title : `${title} / ${translated}`,
    about,
    anchors: anchors.map((anchor) => ({
      id: anchor.id,
      about:
        anchor.label && anchor.label !== anchor.about
          ? `${anchor.label}: ${anchor.about}`
          : anchor.about,
    })),
  }
}

/** The whole table, with the screen that is on show even where nothing opens it by itself. */
export const registryForServer = (
  screens: readonly GuideScreen[],
  current: string | null,
  translate: (text: string) => string,
  lang: Lang,
): ServerScreen[] =>
  screens
    .filter(({ id, route }) => route !== null || id === current)
    .map((screen) => serverScreenOf(screen, translate, lang))
