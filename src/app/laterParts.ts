// Brings what loads the later parts of the bundle, such as the texts of a language. Otherwise it would
// come with the first screen: after the language of the last start was asked for, which never arrived.
import 'expo'
