/*
 * Checks the search with both kinds of predicate, a single text and a list of ids, and that the
 * hub is no longer found once the switch says "missing".
 */
import { startBackend } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("cms");

/**
 * The quotes and brackets of a query need encoding. A ref other than local-master would be
 * answered with 410.
 */
const search = (query: string) =>
  `GET /services/cms/api/v2/documents/search?ref=local-master&q=${encodeURIComponent(query)}`;

testRequestsAndSwitches(
  {
    cms: { endpoint: "GET /services/cms/api/v2", response: { refs: [{ isMasterRef: true }] } },
    hub: {
      endpoint: search('[[at(document.type,"promohub")][at(my.promohub.uid,"hub-pickem")]]'),
      response: { total_results_size: 1, results: [{ uid: "hub-pickem", type: "promohub" }] },
    },
    promotionsById: {
      endpoint: search('[[in(document.id,["streak","match100"])]]'),
      response: { results: [{ uid: "match100" }, { uid: "streak" }] },
    },
  },
  [{ backendSwitch: "cms.document", value: "missing", request: "hub", response: { results: [] } }],
);
