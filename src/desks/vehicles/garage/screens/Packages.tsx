/*
 * Shows the job desk's packages view with the garage's own offline sentence.
 */
import { PackagesView } from '#/desks/jobs/garage/parts/PackagesView'
import { offlineWords } from './offlineWords'

export const Packages = () => <PackagesView offline={offlineWords()} />
