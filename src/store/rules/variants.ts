import { trk } from '#/i18n/tr'

type Text = string | null | undefined

const trimmedOrNull = (text: Text): string | null => text?.trim() || null

/** "Kurta · M · Blue" */
export const variantName = (mainName: string, size: Text, colour: Text): string =>
  [mainName, trimmedOrNull(size), trimmedOrNull(colour)].filter((part) => part !== null).join(' · ')

export function variantAttrsError(isVariant: boolean, size: Text, colour: Text): string | null {
  const told = trimmedOrNull(size) !== null || trimmedOrNull(colour) !== null
  if (isVariant && !told) {
    return trk('A size or a colour is needed to tell this apart from the main item')
  }
  return !isVariant && told ? trk('Choose which item this is a size or colour of') : null
}
