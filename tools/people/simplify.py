"""Simplifies the mesh of a person, for people who are so far away that they are only a few dozen pixels high."""
import heapq

import numpy as np

from skeleton import INDEX

# For each level of detail, the highest cost at which an edge is collapsed. The cost says how much the shape changes: a squared distance, multiplied by an
# area. The first level is made for people who are 50 pixels high, the second one for 20 pixels.
MAX_COSTS = 20_000, 800_000
AREA_COST = 100          # the cost of each unit of area that disappears, so that eyes and stripes remain
BEND_COST = 40           # the cost of joining points that move with different bones, so that arms and legs still bend
HEAD_FACTOR = 8          # multiplies the cost at the head, which is more important than the rest
BORDER_WEIGHT = 4        # the weight of borders, so that areas of one colour keep their outline
MIN_TURN_COSINE = .2     # the cosine of the largest angle by which a triangle may turn


def simplify(mesh, hidden):
    """Yields the triangles of each level of detail. They use a part of the mesh's vertices.

    The method collapses edges, beginning with the least important one: one end moves to the other end. `hidden` says which vertices can be left out,
    because they aren't visible from a distance.
    """
    # A point of the surface can have several vertices, with different colours or normals.
    places, point_of = np.unique(np.round(mesh['points'], 3), axis=0, return_inverse=True)
    weights = np.zeros((len(places), mesh['weights'].shape[1]))
    weights[point_of] = mesh['weights']
    colours = [tuple(uv) for uv in np.round(mesh['uv'], 4)]
    vertices_at = [{} for _ in places]                      # for each point: colour -> vertices
    for vertex, point in enumerate(point_of):
        vertices_at[point].setdefault(colours[vertex], []).append(vertex)

    corners = mesh['faces'][~hidden[mesh['faces']].any(1)]
    faces = [list(face) for face in point_of[corners]]
    colour_of = [colours[face[0]] for face in corners]
    faces_at = [set() for _ in places]
    for i, face in enumerate(faces):
        for point in face:
            faces_at[point].add(i)
    errors = calculate_error_matrices(places, faces, colour_of)

    def get_area(i, start=None, end=None):
        """Returns the area of a triangle, optionally after its corner `start` has moved to `end`."""
        a, b, c = (places[end if point == start else point].tolist() for point in faces[i])
        u, v = (b[0] - a[0], b[1] - a[1], b[2] - a[2]), (c[0] - a[0], c[1] - a[1], c[2] - a[2])
        return ((u[1] * v[2] - u[2] * v[1]) ** 2 + (u[2] * v[0] - u[0] * v[2]) ** 2 + (u[0] * v[1] - u[1] * v[0]) ** 2) ** .5 / 2

    def get_cost(start, end):
        """Returns how much the shape changes if the point `start` moves to `end`.

        The result is rounded. Otherwise, the order of equal edges on the left and the right would depend on the numpy of the machine, which would then
        create other models.
        """
        place = np.append(places[end], 1)
        shape = place @ (errors[start] + errors[end]) @ place
        lost_area = sum(get_area(i) - get_area(i, start, end) for i in faces_at[start])
        bend = np.abs(weights[start] - weights[end]).sum() * ((places[start] - places[end]) ** 2).sum()
        return round((shape + AREA_COST * max(lost_area, 0)) * (1 + (HEAD_FACTOR - 1) * weights[start][INDEX['head']]) + BEND_COST * bend, 2)

    def can_collapse(start, end):
        if len(get_neighbours(start) & get_neighbours(end)) > len(faces_at[start] & faces_at[end]):
            return False                                    # a hole, such as the one in a ring, would be closed
        for i in faces_at[start]:
            if end in faces[i]:
                continue
            if colour_of[i] not in vertices_at[end]:
                return False
            before = places[faces[i]]
            after = places[[end if point == start else point for point in faces[i]]]
            old, new = (np.cross(p[1] - p[0], p[2] - p[0]) for p in (before, after))
            if old @ new <= MIN_TURN_COSINE * np.linalg.norm(old) * np.linalg.norm(new):
                return False
        return True

    def get_neighbours(point):
        return {other for i in faces_at[point] for other in faces[i]} - {point}

    def collapse(start, end):
        for i in list(faces_at[start]):
            if end in faces[i]:
                for point in faces[i]:
                    faces_at[point].discard(i)
            else:
                faces[i][faces[i].index(start)] = end
                faces_at[end].add(i)
        faces_at[start].clear()
        errors[end] += errors[start]

    queue = [(get_cost(start, end), start, end) for start in range(len(places)) for end in get_neighbours(start)]
    heapq.heapify(queue)
    for max_cost in MAX_COSTS:
        while queue and queue[0][0] <= max_cost:
            cost, start, end = heapq.heappop(queue)
            # An entry is outdated if the points are no longer neighbours, or if the cost has risen since then.
            if end not in get_neighbours(start) or cost < get_cost(start, end) or not can_collapse(start, end):
                continue
            collapse(start, end)
            for point in get_neighbours(end):
                heapq.heappush(queue, (get_cost(point, end), point, end))
                heapq.heappush(queue, (get_cost(end, point), end, point))
        remaining = sorted(set().union(*faces_at))
        yield np.array([[choose_vertex(mesh['normals'], vertices_at[point][colour_of[i]], places[faces[i]]) for point in faces[i]] for i in remaining])


def calculate_error_matrices(places, faces, colour_of):
    """Returns the matrix of each point for the quadric error metric.

    For a matrix `m` and a place `p` (x, y, z, 1), `p @ m @ p` is the sum of the squared distances from `p` to the planes of the triangles around the
    point, weighted by the areas of the triangles. Borders of the mesh and of its colours add further planes, so that they keep their place.
    """
    errors = np.zeros((len(places), 4, 4))

    def add_plane(points, normal, weight):
        plane = np.append(normal, -normal @ places[points[0]])
        for point in points:
            errors[point] += weight * np.outer(plane, plane)

    sides = {}                                              # edge -> the normals and colours of its triangles
    for face, colour in zip(faces, colour_of):
        a, b, c = places[face]
        normal = np.cross(b - a, c - a)
        area = np.linalg.norm(normal)
        if area < 1e-6:
            continue
        add_plane(face, normal / area, area / 2)
        for edge in zip(face, face[1:] + face[:1]):
            sides.setdefault((min(edge), max(edge)), []).append((normal / area, colour))
    for edge, triangles in sides.items():
        if len(triangles) == 1 or len({colour for _, colour in triangles}) > 1:
            along = places[edge[1]] - places[edge[0]]
            for normal, _ in triangles:
                add_plane(edge, np.cross(along, normal) / np.linalg.norm(along), BORDER_WEIGHT * along @ along)
    return errors


def choose_vertex(normals, vertices, triangle):
    """Returns the vertex whose normal fits the triangle best. Rounds like `get_cost`, for the same reason."""
    normal = np.cross(triangle[1] - triangle[0], triangle[2] - triangle[0])
    return max(vertices, key=lambda vertex: round(normals[vertex] @ normal, 3))
