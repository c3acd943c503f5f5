import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { TEMPLATES } from './templates';

export const templates = area();

templates.get('/statictemplate/app/v2/:slug/:product', (c) => {
  const content = TEMPLATES[c.req.param('slug')];
  if (!content) throw new Refusal('This text does not exist', 'TEMPLATE_NOT_FOUND', 404);
  return ok(c, { content });
});
