/** Whoever brings work: other desks pay them a commission. */
export const MECHANIC_TAG = 'mechanic'
export const MASON_TAG = 'mason'

const entriesOf = (tags: string): string[] =>
  tags
    .split(',')
    .map((tag) => tag.trim())
    .filter((tag) => tag !== '')

/** Whether a list of tags, written as one text, has the tag in any letters. */
export const hasTag = (tags: string, tag: string): boolean =>
  entriesOf(tags).some((entry) => entry.toLowerCase() === tag)

export const withTag = (tags: string, tag: string, isOn: boolean): string =>
  [...entriesOf(tags).filter((entry) => entry.toLowerCase() !== tag), ...(isOn ? [tag] : [])].join(
    ', ',
  )
