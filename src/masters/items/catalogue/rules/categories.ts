/**
 * Sets the longest category name and marks sub-categories with an arrow.
 */
export const LONGEST_CATEGORY = 60

export const categoryLabel = (name: string, depth: number): string => (depth ? `↳ ${name}` : name)
