import type { Workspace } from '../../src/app/catalogue/workspace.model';
import { ok } from '../http/answer';
import { area } from '../http/area';
import { page } from '../http/paging';
import { CITIES } from '../places/cities';
import { LOCALITIES } from '../places/localities';
import { localityLocation } from '../places/place-records';
import type { Space } from './space.model';
import { SPACES } from './spaces';
import { recordFor } from './screen-records';
import { workspaceRecord } from './workspace-records';

export const search = area();

search.get('/workspace/autocomplete/', (c) => {
  const { products, cityId, searchString = '' } = c.req.query();
  const words = searchString.toLowerCase();
  const found = soldIn(cityId, products).filter(({ name, buildingName, localityName }) =>
    `${name} ${buildingName} ${localityName}`.toLowerCase().includes(words),
  );
  return ok(c, { workspaceSuggestions: found.slice(0, 10).map(searchResult) });
});

search.get('/workspace/app/v2/popular/city/:cityId/', (c) => {
  const { products, ...paging } = c.req.query();
  const { items } = page(soldIn(c.req.param('cityId'), products), paging);
  return ok(c, { workspaces: items.map(searchResult) });
});

search.get('/locations/city/:cityId/popular-localities', (c) =>
  ok(c, { localities: localitiesOf(c.req.param('cityId')).slice(0, 8).map(localityLocation) }),
);

search.get('/locations/autocomplete/', (c) => {
  const { cityId, searchString = '' } = c.req.query();
  const found = localitiesOf(cityId).filter(({ name }) =>
    name.toLowerCase().includes(searchString.toLowerCase()),
  );
  return ok(c, {
    locationSuggestions: found.map((locality) => {
      const { name, googlePlaceId, ...place } = localityLocation(locality);
      return { ...place, display: name, place_id: googlePlaceId };
    }),
  });
});

function citySlug(cityId: string | undefined): string | undefined {
  return CITIES.find(({ _id }) => _id === cityId)?.slug;
}

function localitiesOf(cityId: string | undefined): typeof LOCALITIES {
  const slug = citySlug(cityId);
  return LOCALITIES.filter((locality) => locality.citySlug === slug);
}

function soldIn(cityId: string | undefined, product: string | undefined): Space[] {
  const slug = citySlug(cityId);
  return SPACES.filter(
    (space) => space.citySlug === slug && (product !== 'MEETING_ROOM' || space.rooms.length > 0),
  );
}

function searchResult(space: Space): Workspace {
  return recordFor('search', workspaceRecord(space));
}
