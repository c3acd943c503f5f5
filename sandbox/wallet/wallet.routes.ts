import { ok } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';

export const wallet = area();

wallet.get('/wallet/app/v2', (c) => ok(c, { wallet: { balance: memberOf(c).credits } }));
