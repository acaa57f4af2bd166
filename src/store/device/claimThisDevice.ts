export { claimThisDevice } from '../owner/thisDevice'
