import type { CompanyDetail, GstDetail } from '../../src/app/core/profile/user-profile.model';
import { ok, Refusal } from '../http/answer';
import { area } from '../http/area';
import { memberOf } from '../http/gate';
import { addGst, changeGst, makeDefault, removeGst, taxFileOf } from './gst';

const GST = '/users/app/v2/gst';

export const gst = area();

gst.get(`${GST}/list`, (c) => {
  const { companyName, entries } = taxFileOf(memberOf(c));
  return ok(c, {
    ...(companyName && { company: { name: companyName } }),
    ...(entries.length && { gsts: entries }),
  });
});

gst.get(`${GST}/company`, (c) => {
  const { companyName } = taxFileOf(memberOf(c));
  return ok(c, companyName ? { company: { name: companyName } } : {});
});

gst.put(`${GST}/company`, async (c) => {
  const { company } = await c.req.json<{ company: CompanyDetail }>();
  taxFileOf(memberOf(c)).companyName = company.name;
  return ok(c);
});

gst.put(`${GST}/default`, async (c) => {
  makeDefault(memberOf(c), (await c.req.json<{ _id: string }>())._id);
  return ok(c);
});

gst.post(GST, async (c) => {
  const member = memberOf(c);
  const body = await c.req.json<{ gst: GstDetail; company?: CompanyDetail }>();
  addGst(member, body.gst);
  if (body.company) taxFileOf(member).companyName = body.company.name;
  return ok(c);
});

gst.get(`${GST}/:id`, (c) => {
  const entry = taxFileOf(memberOf(c)).entries.find(({ _id }) => _id === c.req.param('id'));
  if (!entry) throw new Refusal('These GST details no longer exist');
  return ok(c, { gst: entry });
});

gst.put(`${GST}/:id`, async (c) => {
  const body = await c.req.json<{ gst: GstDetail }>();
  changeGst(memberOf(c), c.req.param('id'), body.gst);
  return ok(c);
});

gst.delete(`${GST}/:id`, (c) => {
  removeGst(memberOf(c), c.req.param('id'));
  return ok(c);
});
