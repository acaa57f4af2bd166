import type { Lang } from '#/i18n/tr'

/** The sentences are written for a screen with a mouse and named menus; a phone has one menu. */
export function phoneTourText(text: string, lang: Lang): string {
  switch (lang) {
    case 'hi':
      return text.replace(/, [^,।]+ मेनू में/g, ', मेन्यू में').replaceAll('क्लिक', 'टैप')
    case 'gu':
      return text.replace(/, [^,.]+ મેનુમાં/g, ', મેનુમાં').replaceAll('ક્લિક', 'ટેપ')
    case 'en':
      return text
        .replace(/, in the [^.,]+? menu\./g, ', in the Menu.')
        .replace(/\bClick\b/g, 'Tap')
        .replace(/\bclick\b/g, 'tap')
  }
}
