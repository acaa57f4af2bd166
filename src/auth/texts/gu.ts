/**
 * Maps the English text of the sign-in, security and account screens to Gujarati, with the English
 * itself as the key. Keys must match character for character, including case, dashes, "…" and
 * trailing spaces: 'Sign in' and 'Sign In' are separate entries. Changing English wording
 * elsewhere means changing its key here. Numbered marks may move but must keep their numbers: "{0}
 * bill(s) from {1} at {2}" puts {2} first in Gujarati. In {privacy policy} the braces stay and the
 * words are translated. The type admits any string key, so the compiler does not report a missing
 * translation.
 */
export const gu: Readonly<Record<string, string>> = {
  'Create account': 'ખાતું બનાવો',
  'Sign in': 'સાઇન ઇન',
  'Create your business': 'તમારો ધંધો બનાવો',
  '100% GST Compliant': '100% GST મુજબ',
  '100% GST compliant with E-Invoice, E-Way Bill & HSN/SAC support':
    '100% GST મુજબ, E-Invoice, E-Way Bill અને HSN/SAC સાથે',
  '6-digit code': '6 અંકનો કોડ',
  '6-digit code from the app': 'ઍપમાંથી 6 અંકનો કોડ',
  'A 6-digit code from an authenticator app, after your password.':
    'પાસવર્ડ પછી ઑથેન્ટિકેટર ઍપમાંથી 6 અંકનો કોડ.',
  'Add Orvanta to your authenticator app': 'તમારી ઑથેન્ટિકેટર ઍપમાં Orvanta ઉમેરો',
  'After your password, OTP or Google sign-in, also ask for a 6-digit code from an app on your phone. A stolen password alone will not open your shop.':
    'પાસવર્ડ, OTP કે Google થી સાઇન ઇન પછી તમારા ફોનની ઍપમાંથી 6 અંકનો કોડ પણ પૂછાય. ફક્ત ચોરાયેલા પાસવર્ડથી તમારી દુકાન નહીં ખૂલે.',
  'All Your Business': 'તમારો આખો ધંધો',
  'An alert in Notifications (and an email when email is set up): who, which bill, what changed, why.':
    'સૂચનાઓમાં અલર્ટ (અને ઈમેલ ચાલુ હોય તો ઈમેલ પણ): કોણે, કયું બિલ, શું બદલ્યું, કેમ.',
  'Another device': 'બીજું ડિવાઇસ',
  'App lock': 'ઍપ લૉક',
  'At least 8 characters, with a letter and a number':
    'ઓછામાં ઓછા 8 અક્ષર, જેમાં એક અક્ષર અને એક આંકડો હોય',
  'Bank-Grade Security': 'બૅન્ક જેવી સુરક્ષા',
  'Bill in seconds. GST done right.': 'સેકન્ડોમાં બિલ. GST એકદમ સાચો.',
  'Billing, GST, stock, accounts and payments — one app, even offline.':
    'બિલિંગ, GST, સ્ટૉક, હિસાબ અને પેમેન્ટ — એક જ ઍપમાં, ઇન્ટરનેટ વગર પણ.',
  'Billing, Inventory, Accounting, Banking, GST, Reports and much more':
    'બિલિંગ, સ્ટૉક, હિસાબ, બૅન્કિંગ, GST, રિપોર્ટ અને ઘણું બધું',
  "Built for Bharat's businesses.": 'ભારતના ધંધા માટે બનેલું.',
  'Built for Teams': 'ટીમ માટે બનેલું',
  'By continuing you agree to the {privacy policy}.':
    'આગળ વધવાથી તમે {પ્રાઇવસી પૉલિસી} સાથે સંમત થાઓ છો.',
  'Change it': 'બદલો',
  'Change password': 'પાસવર્ડ બદલો',
  'Change your password?': 'પાસવર્ડ બદલવો છે?',
  'Changing…': 'બદલાઈ રહ્યો છે…',
  'Check the number': 'નંબર તપાસો',
  Code: 'કોડ',
  'Code from the app, or a recovery code': 'ઍપનો કોડ, અથવા રિકવરી કોડ',
  'Code sent to {0}. ': '{0} પર કોડ મોકલ્યો. ',
  Continue: 'આગળ વધો',
  'Could not change the password': 'પાસવર્ડ બદલી શકાયો નહીં',
  'Could not join': 'જોડાઈ શકાયું નહીં',
  'Counter PC': 'કાઉન્ટર PC',
  'Create your account': 'તમારું ખાતું બનાવો',
  'Create your shop and your team in Orvanta first.': 'પહેલાં Orvanta માં તમારી દુકાન અને ટીમ બનાવો.',
  'Current password': 'હાલનો પાસવર્ડ',
  'Dedicated support in your language': 'તમારી ભાષામાં મદદ',
  Devices: 'ડિવાઇસ',
  Discard: 'કાઢી નાખો',
  'Discard and sign out': 'કાઢી નાખીને સાઇન આઉટ કરો',
  'Discard them (shop owner only)': 'એને કાઢી નાખો (ફક્ત દુકાનના માલિક)',
  'Discard unsent work?': 'ન મોકલેલું કામ કાઢી નાખવું છે?',
  'E-Invoicing & E-Way Bill Ready': 'E-Invoice અને E-Way Bill માટે તૈયાર',
  'Each one lets you in once if you lose your phone. They will not be shown again.':
    'ફોન ખોવાઈ જાય તો દરેક કોડથી એક વાર સાઇન ઇન થઈ શકે. આ ફરી નહીં દેખાય.',
  Email: 'ઈમેલ',
  'Email / Mobile': 'ઈમેલ / મોબાઇલ',
  'Email code': 'ઈમેલનો કોડ',
  'Email or mobile number': 'ઈમેલ અથવા મોબાઇલ નંબર',
  'Email verified': 'ઈમેલની ખાતરી થઈ ગઈ છે',
  'Enter a 10-digit mobile number, or your email address.':
    '10 અંકનો મોબાઇલ નંબર અથવા તમારું ઈમેલ સરનામું લખો.',
  'Enter your email and sign in with a one-time code instead. You can keep using OTP sign-in anytime.':
    'તમારું ઈમેલ લખો અને એક વારના કોડથી સાઇન ઇન કરો. OTP થી સાઇન ઇન તમે ગમે ત્યારે કરી શકો.',
  'Every other phone, PC and browser signed in to your account is signed out within 15 minutes. This phone stays signed in.':
    'તમારા ખાતામાં સાઇન ઇન દરેક બીજો ફોન, PC અને બ્રાઉઝર 15 મિનિટમાં સાઇન આઉટ થશે. આ ફોન સાઇન ઇન રહેશે.',
  'Expert Support': 'જાણકારોની મદદ',
  'Finish your account': 'તમારું ખાતું પૂરું કરો',
  'For signing in to Orvanta': 'Orvanta માં સાઇન ઇન માટે',
  'For {0} · expires {1}': '{0} માટે · {1} સુધી',
  'Forgot password?': 'પાસવર્ડ ભૂલી ગયા?',
  'Google Authenticator, Microsoft Authenticator or any TOTP app. Open it from here, or scan this code from another phone.':
    'Google Authenticator, Microsoft Authenticator કે કોઈ પણ TOTP ઍપ. એને અહીંથી ખોલો, અથવા બીજા ફોનથી આ કોડ સ્કૅન કરો.',
  'Google ID token missing': 'Google તરફથી ઓળખ મળી નથી',
  'Hide passwords': 'પાસવર્ડ છુપાવો',
  'I have saved them': 'મેં સેવ કરી લીધા',
  'Install one, or type the key below into it.': 'એક ઇન્સ્ટૉલ કરો, અથવા નીચેની કી એમાં લખો.',
  'Invitation link': 'આમંત્રણની લિંક',
  'Invited to a shop?': 'દુકાનનું આમંત્રણ મળ્યું છે?',
  'It is signed out within 15 minutes. Anything it has not synced stays on it until someone signs in there again.':
    'એ 15 મિનિટમાં સાઇન આઉટ થશે. જે સિંક થયું નથી તે એના પર જ રહેશે, જ્યાં સુધી કોઈ ત્યાં ફરી સાઇન ઇન ન કરે.',
  'Join a team': 'ટીમમાં જોડાઓ',
  'Join {0}': '{0} માં જોડાઓ',
  'Last seen {0} · signed in {1}': 'છેલ્લે {0} · સાઇન ઇન {1}',
  'Lock after': 'લૉક થશે',
  'Log out': 'લૉગ આઉટ',
  'Log out all other devices': 'બાકીનાં બધાં ડિવાઇસ લૉગ આઉટ કરો',
  'Log out all other devices?': 'બાકીનાં બધાં ડિવાઇસ લૉગ આઉટ કરવાં છે?',
  'Log out others': 'બાકીનાં લૉગ આઉટ કરો',
  'Log out this device?': 'આ ડિવાઇસ લૉગ આઉટ કરવું છે?',
  'Login & security': 'લૉગિન અને સુરક્ષા',
  'Looks good': 'બરાબર છે',
  'Made for India': 'ભારત માટે બનેલું',
  'Make new codes': 'નવા કોડ બનાવો',
  'Multi-user access with granular roles & permissions': 'ઘણા લોકો, દરેકની પોતાની ભૂમિકા અને પરવાનગી',
  'Needs internet to verify your email. Reconnect and try again.':
    'ઈમેલની ખાતરી માટે ઇન્ટરનેટ જોઈએ. જોડાઈને ફરી પ્રયાસ કરો.',
  'New password': 'નવો પાસવર્ડ',
  'New recovery codes': 'નવા રિકવરી કોડ',
  'New to Orvanta?': 'Orvanta માં નવા છો?',
  'No authenticator app found': 'કોઈ ઑથેન્ટિકેટર ઍપ મળી નહીં',
  'Not saved': 'સેવ થયું નહીં',
  'Not signed out yet': 'હજી સાઇન આઉટ થયું નથી',
  'Not verified yet': 'હજી ખાતરી થઈ નથી',
  'Nothing has been changed. Try again.': 'કંઈ બદલાયું નથી. ફરી પ્રયાસ કરો.',
  'Now sign in': 'હવે સાઇન ઇન કરો',
  Off: 'બંધ',
  On: 'ચાલુ',
  'Once a bill is final, printed or sent, an edit asks why.':
    'બિલ પાકું થાય, છપાય કે મોકલાય પછી બદલવા પર કારણ પૂછાશે.',
  'Only the owner of that shop can discard its unsent bills.':
    'એ દુકાનનાં ન મોકલેલાં બિલ ફક્ત એના માલિક કાઢી શકે.',
  'Only the owner of {0} can discard these bills. Ask {1} to sign in and send them.':
    'આ બિલ ફક્ત {0} ના માલિક કાઢી શકે. {1} ને કહો કે સાઇન ઇન કરીને મોકલે.',
  'Only the owner or an admin can change these.': 'આ ફક્ત માલિક કે એડમિન બદલી શકે.',
  'Only the shop owner can do this': 'આ ફક્ત દુકાનના માલિક કરી શકે',
  'Open in authenticator app': 'ઑથેન્ટિકેટર ઍપમાં ખોલો',
  'Open invitation': 'આમંત્રણ ખોલો',
  'Open your authenticator app and type the 6-digit code for Orvanta. Lost your phone? Type a recovery code instead.':
    'તમારી ઑથેન્ટિકેટર ઍપ ખોલો અને Orvanta નો 6 અંકનો કોડ લખો. ફોન ખોવાઈ ગયો? તો રિકવરી કોડ લખો.',
  'Open your invitation': 'તમારું આમંત્રણ ખોલો',
  'Or type this key:': 'અથવા આ કી લખો:',
  'Owners and admins must use two-step login': 'માલિક અને એડમિન માટે બે-પગલાં લૉગિન જરૂરી',
  'PIN needed to change or delete a finished bill': 'પાકું બિલ બદલવા કે કાઢવા PIN જરૂરી',
  Password: 'પાસવર્ડ',
  'Password changed': 'પાસવર્ડ બદલાઈ ગયો',
  'Password recovery': 'પાસવર્ડ પાછો મેળવવો',
  'Password, app-lock PIN, two-step login, devices and shop rules':
    'પાસવર્ડ, ઍપ લૉક PIN, બે-પગલાં લૉગિન, ડિવાઇસ અને દુકાનના નિયમો',
  'Paste the invitation link (or code) the shop owner sent you.':
    'દુકાનના માલિકે મોકલેલી આમંત્રણની લિંક (અથવા કોડ) અહીં મૂકો.',
  'Pellmark — by Orvanta': 'Pellmark — Orvanta તરફથી',
  'QR code for the authenticator app': 'ઑથેન્ટિકેટર ઍપ માટે QR કોડ',
  'Reason needed to cancel': 'રદ કરવાનું કારણ જરૂરી',
  'Reason needed to change a finished bill': 'પાકું બિલ બદલવાનું કારણ જરૂરી',
  'Recovery codes left: {0}': 'બાકી રિકવરી કોડ: {0}',
  'Remember me': 'મને યાદ રાખો',
  Resend: 'ફરી મોકલો',
  'Resend in {0}s': '{0} સેકન્ડમાં ફરી મોકલો',
  'SMS sign-in is not available yet — use email or Google':
    'SMS થી સાઇન ઇન હજી નથી — ઈમેલ કે Google થી કરો',
  'Save these recovery codes now': 'આ રિકવરી કોડ હમણાં સેવ કરો',
  'Secure & Reliable': 'સુરક્ષિત અને ભરોસાપાત્ર',
  'Send OTP': 'OTP મોકલો',
  'Send code': 'કોડ મોકલો',
  'Set up two-step login': 'બે-પગલાં લૉગિન ગોઠવો',
  'Share or save them': 'શેર કે સેવ કરો',
  'Shop not switched yet': 'દુકાન હજી બદલાઈ નથી',
  'Shop rules': 'દુકાનના નિયમો',
  'Show passwords': 'પાસવર્ડ બતાવો',
  'Sign In': 'સાઇન ઇન કરો',
  'Sign in again.': 'ફરી સાઇન ઇન કરો.',
  'Sign in as {0} to send them': 'એને મોકલવા {0} તરીકે સાઇન ઇન કરો',
  'Sign in failed': 'સાઇન ઇન થયું નહીં',
  'Sign in or create your account with {0}. The invitation will be waiting for you.':
    '{0} થી સાઇન ઇન કરો કે ખાતું બનાવો. આમંત્રણ તમારી રાહ જોશે.',
  'Sign in to accept': 'સ્વીકારવા સાઇન ઇન કરો',
  'Sign in to continue to Orvanta': 'Orvanta માં જવા સાઇન ઇન કરો',
  'Sign out, then use "Forgot password" on the sign-in screen to set one for the first time.':
    'સાઇન આઉટ કરો, પછી પહેલી વાર પાસવર્ડ બનાવવા સાઇન ઇન સ્ક્રીન પર "પાસવર્ડ ભૂલી ગયા?" દબાવો.',
  'Sign-in': 'સાઇન ઇન',
  'Signed in with Google or a one-time code? Then there is no password on this account yet. Sign out and use "Forgot password" on the sign-in screen to set one.':
    'Google કે એક વારના કોડથી સાઇન ઇન કર્યું? તો આ ખાતાનો હજી કોઈ પાસવર્ડ નથી. સાઇન આઉટ કરો અને સાઇન ઇન સ્ક્રીન પર "પાસવર્ડ ભૂલી ગયા?" થી બનાવો.',
  'Something went wrong': 'કંઈક ગરબડ થઈ',
  'Staff and what each may do': 'સ્ટાફ અને કોણ શું કરી શકે',
  'Staff enter their app-lock PIN. Checked by the server, not just the app.':
    'સ્ટાફ પોતાનો ઍપ લૉક PIN નાખે છે. ફક્ત ઍપ નહીં, સર્વર પણ તપાસે છે.',
  'Team & Roles': 'ટીમ અને ભૂમિકાઓ',
  'Tell me when someone changes a finished bill': 'કોઈ પાકું બિલ બદલે તો મને જણાવો',
  'That code did not match. Try again.': 'કોડ મળતો નથી. ફરી પ્રયાસ કરો.',
  'That current password is wrong': 'હાલનો પાસવર્ડ ખોટો છે',
  'That did not go through.': 'આ થઈ શક્યું નહીં.',
  'That did not work': 'આ થઈ શક્યું નહીં',
  'That does not look like an invitation link': 'આ આમંત્રણની લિંક લાગતી નથી',
  'That invitation did not open': 'આમંત્રણ ખૂલ્યું નહીં',
  'The code was not delivered to this number. Try again, or use e-mail instead.':
    'આ નંબર પર કોડ પહોંચ્યો નહીં. ફરી પ્રયાસ કરો, અથવા ઈમેલથી કરો.',
  'The owner enters the PIN too': 'માલિક પણ PIN નાખે',
  'The reason is printed on the cancelled copy.': 'કારણ રદ કરેલી કૉપી પર છપાય છે.',
  'The server has not accepted {0} bill(s) and {1} other record(s). Fix or remove them first — see the notice at the top.':
    'સર્વરે {0} બિલ અને {1} બીજા રેકોર્ડ લીધા નથી. પહેલાં એને સુધારો કે કાઢો — ઉપરની સૂચના જુઓ.',
  'The two do not match': 'બંને મળતા નથી',
  'These settings are kept on the server. Reconnect to see them — billing carries on as normal.':
    'આ સેટિંગ સર્વર પર રહે છે. જોવા માટે ઇન્ટરનેટથી જોડાઓ — બિલિંગ પહેલાંની જેમ ચાલતું રહેશે.',
  'They go up only under the account that made them. Nobody else can sign in on this phone until they are sent — or the shop owner discards them.':
    'એ બનાવનાર ખાતામાંથી જ જશે. જ્યાં સુધી એ મોકલાય નહીં — કે દુકાનના માલિક એને કાઢે નહીં — ત્યાં સુધી આ ફોન પર બીજું કોઈ સાઇન ઇન કરી શકશે નહીં.',
  'This account has no password yet': 'આ ખાતાનો હજી કોઈ પાસવર્ડ નથી',
  'This device': 'આ ડિવાઇસ',
  'This email is on an account made with a phone number that has not verified it. Sign in another way (phone number or password), then verify your email under Login & security, and try Google again.':
    'આ ઈમેલ ફોન નંબરથી બનેલા એક ખાતા પર છે, જ્યાં એની ખાતરી થઈ નથી. બીજી રીતે (ફોન નંબર કે પાસવર્ડ) સાઇન ઇન કરો, લૉગિન અને સુરક્ષામાં ઈમેલની ખાતરી કરો, પછી Google થી પ્રયાસ કરો.',
  'This phone has {0} bill(s) and {1} other record(s) from {2} at {3} not yet sent.':
    'આ ફોન પર {3} ના {2} નાં {0} બિલ અને {1} બીજા રેકોર્ડ હજી મોકલાયા નથી.',
  'This phone has {0} bill(s) from {1} at {2} not yet sent.':
    'આ ફોન પર {2} ના {1} નાં {0} બિલ હજી મોકલાયાં નથી.',
  'Those bills and records were never sent to the server. They will be deleted from this device for good.':
    'આ બિલ અને રેકોર્ડ સર્વર પર ક્યારેય મોકલાયા નથી. એ આ ડિવાઇસમાંથી કાયમ માટે ભૂંસાઈ જશે.',
  'Turn it on for yourself first. Others set it up at their next sign-in.':
    'પહેલાં તમારા માટે ચાલુ કરો. બાકીના લોકો આગલા સાઇન ઇન વખતે ગોઠવશે.',
  'Turn off two-step login': 'બે-પગલાં લૉગિન બંધ કરો',
  'Turn on two-step login': 'બે-પગલાં લૉગિન ચાલુ કરો',
  'Two-step login': 'બે-પગલાં લૉગિન',
  'Two-step login is off': 'બે-પગલાં લૉગિન બંધ છે',
  'Two-step login is on': 'બે-પગલાં લૉગિન ચાલુ છે',
  'Type the new password again': 'નવો પાસવર્ડ ફરી લખો',
  'Unnamed business': 'નામ વગરનો ધંધો',
  'Unsent bills on this phone': 'આ ફોન પર ન મોકલેલાં બિલ',
  'Use OTP': 'OTP થી',
  'Use at least 8 characters': 'ઓછામાં ઓછા 8 અક્ષર રાખો',
  'Use at least one letter and one number': 'ઓછામાં ઓછો એક અક્ષર અને એક આંકડો રાખો',
  'Verify & Sign In': 'ખાતરી કરીને સાઇન ઇન કરો',
  'Verify email': 'ઈમેલની ખાતરી કરો',
  'Verify your email so you can sign in with it, use Google, and accept team invitations.':
    'ઈમેલની ખાતરી કરો, જેથી એનાથી સાઇન ઇન, Google અને ટીમનાં આમંત્રણ કામ કરે.',
  'We could not send the code, try again or use e-mail':
    'કોડ મોકલી શકાયો નહીં, ફરી પ્રયાસ કરો અથવા ઈમેલથી કરો',
  'We emailed a 6-digit code to {0}.': 'અમે {0} પર 6 અંકનો કોડ ઈમેલ કર્યો છે.',
  'Web browser': 'વેબ બ્રાઉઝર',
  'Welcome back': 'ફરી સ્વાગત છે',
  'What the whole shop must do before a finished bill changes, and who may do what.':
    'પાકું બિલ બદલતાં પહેલાં આખી દુકાને શું કરવાનું છે, અને કોણ શું કરી શકે.',
  'Where you are signed in. Log one out, or all but this phone.':
    'તમે ક્યાં ક્યાં સાઇન ઇન છો. કોઈ એકને, અથવા આ ફોન સિવાય બધાંને લૉગ આઉટ કરો.',
  'You are invited as {0}.': 'તમને {0} તરીકે આમંત્રણ છે.',
  'You have been signed out everywhere, including this phone. Sign in again with your new password.':
    'તમે બધેથી સાઇન આઉટ થઈ ગયા છો, આ ફોનથી પણ. નવા પાસવર્ડથી ફરી સાઇન ઇન કરો.',
  'You have {0} bill(s) and {1} other record(s) not yet sent — connect to the internet first.':
    'તમારાં {0} બિલ અને {1} બીજા રેકોર્ડ હજી મોકલાયા નથી — પહેલાં ઇન્ટરનેટથી જોડાઓ.',
  'You must be signed in with {0} to accept.': 'સ્વીકારવા માટે {0} થી સાઇન ઇન હોવું જરૂરી છે.',
  'You signed in with Google or a one-time code, so there is no password to change. ':
    'તમે Google કે એક વારના કોડથી સાઇન ઇન કર્યું છે, એટલે બદલવા માટે કોઈ પાસવર્ડ નથી. ',
  'You will be signed out on this phone and on any other device. Your shop, your items and your bills are not touched.':
    'તમે આ ફોન અને દરેક બીજા ડિવાઇસથી સાઇન આઉટ થશો. તમારી દુકાન, આઇટમ અને બિલ એમ જ રહેશે.',
  'You will be signed out on this phone and on every other device where you are signed in. ':
    'તમે આ ફોનથી અને જ્યાં સાઇન ઇન છો તે દરેક ડિવાઇસથી સાઇન આઉટ થશો. ',
  'Your account has no business yet — sign in with Google to finish setup.':
    'તમારા ખાતામાં હજી કોઈ ધંધો નથી — સેટઅપ પૂરું કરવા Google થી સાઇન ઇન કરો.',
  'Your business has been deleted. Your books are safe in a private archive.':
    'તમારો ધંધો કાઢી નાખ્યો છે. તમારા ચોપડા ખાનગી આર્કાઇવમાં સલામત છે.',
  'Your data is encrypted and always protected': 'તમારો ડેટા એન્ક્રિપ્ટેડ અને હંમેશાં સુરક્ષિત છે',
  'Your data is secured with enterprise-grade encryption': 'તમારો ડેટા મજબૂત એન્ક્રિપ્શનથી સુરક્ષિત છે',
  'Your email, your password and the PIN that locks this app.':
    'તમારું ઈમેલ, પાસવર્ડ અને આ ઍપને લૉક કરતો PIN.',
  'Your name': 'તમારું નામ',
  'Your number is verified. Add your name, an email for bills and GST notices, and a password.':
    'તમારા નંબરની ખાતરી થઈ ગઈ. તમારું નામ, બિલ અને GST સૂચનાઓ માટે ઈમેલ, અને એક પાસવર્ડ લખો.',
  'Your shop and your bills are not affected.': 'તમારી દુકાન અને બિલ પર કોઈ અસર નહીં પડે.',
  'Your shop asks owners and admins to use two-step login. Add Orvanta to an authenticator app, then type the code it shows.':
    'તમારી દુકાનમાં માલિક અને એડમિન માટે બે-પગલાં લૉગિન જરૂરી છે. Orvanta ને ઑથેન્ટિકેટર ઍપમાં ઉમેરો, પછી એમાં દેખાતો કોડ લખો.',
  'Your shop requires it for owners and admins.': 'તમારી દુકાનમાં આ માલિક અને એડમિન માટે જરૂરી છે.',
  'another account': 'બીજા ખાતા',
  'another shop': 'બીજી દુકાન',
  'or continue with': 'અથવા આનાથી આગળ વધો',
  '{0} bill(s) and {1} other record(s) from {2} were never sent to the server. They will be deleted from this phone for good — enter them again from another device if they are needed.':
    '{2} નાં {0} બિલ અને {1} બીજા રેકોર્ડ સર્વર પર ક્યારેય મોકલાયા નથી. એ આ ફોનમાંથી કાયમ માટે ભૂંસાઈ જશે — જરૂર હોય તો બીજા ડિવાઇસથી ફરી નાખો.',
  '…or your password': '…અથવા તમારો પાસવર્ડ',
  'That e-mail or phone number and password do not match.': 'આ ઈમેલ કે ફોન નંબર અને પાસવર્ડ મળતાં નથી.',
  'That code is not right. Try again.': 'આ કોડ સાચો નથી. ફરી પ્રયાસ કરો.',
  'That PIN is not right. Try again.': 'આ PIN સાચો નથી. ફરી પ્રયાસ કરો.',
  'You have no app-lock PIN yet. Set one under Login & security.':
    'તમારો હજી કોઈ ઍપ લૉક PIN નથી. લૉગિન અને સુરક્ષામાં બનાવો.',
  'This email already has an account. Sign in with it.': 'આ ઈમેલનું ખાતું પહેલેથી છે. એનાથી જ સાઇન ઇન કરો.',
}
