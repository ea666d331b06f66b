import { readIntent } from './intents'

test.each([
  ['intent://pay/1?a=b#Intent;scheme=whatsapp;package=com.whatsapp;end', 'whatsapp://pay/1?a=b'],
  ['intent://x#Intent;package=a.b;scheme=market;S.browser_fallback_url=https%3A%2F%2Fa;end', 'market://x'],
  ['intent://x#Intent;component=hk.orvane.tallyra/.Hidden;end', undefined],
  ['intent:///data/secret#Intent;scheme=file;end', undefined],
  ['intent://x#Intent;scheme=javascript;end', undefined],
  ['https://tallyra.example', undefined],
])('%s', (intent, address) => expect(readIntent(intent)).toBe(address))
