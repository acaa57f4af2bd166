import { Filters, type ListFile } from './Filters'

/** A list as a file, where nothing narrows it. */
export const ExportRow = (file: ListFile) => <Filters file={file} />
