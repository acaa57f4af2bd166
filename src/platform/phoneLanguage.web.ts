/** The code of the language that the browser speaks. `Intl` knows it too, and takes long to say it first. */
export const phoneLanguage = (): string => navigator.language.slice(0, 2)
