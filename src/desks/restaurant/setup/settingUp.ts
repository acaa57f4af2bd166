import { tr } from '#/i18n/tr'

/** What is tried here, for whoever may not. */
export const settingUp = (): string => tr('change the table setup')
