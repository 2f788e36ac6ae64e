#!/usr/bin/env python3
"""Checks the data of the levels in content/Info: tables, codes, words and the path of the map. Prints all violated rules and exits with 1, or prints
that all rules are met."""
import math, os, struct, sys
os.chdir(os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', 'content', 'Info'))
bad = []
def ok(cond, text):
    if not cond: bad.append(text)
def lines(name): return [l.strip() for l in open(name) if l.strip() and not l.startswith('#')]

# ---- plan
plan, cur = {}, None
for l in lines('LevelPlan.txt'):
    if l[0] == '[': cur = plan.setdefault(l.strip('[]'), [])
    else: cur.append(l.split())
pairs = lambda k: [tuple(map(int, p.split(','))) for r in plan[k] for p in r]
ints = lambda k: [int(x) for r in plan[k] for x in r]
M, R, weights = pairs('missions'), pairs('races'), ints('code-weights')
ok(len(M) == len(R) == 35 and len(pairs('daily')) == 5, 'plan: table sizes')
ok(M[:5] == [(-1, -1)] * 5 and sorted(M[5:]) == [(t, b) for t in range(6) for b in range(5)], 'missions: each of the 30 pairs once in levels 5-34')
ok(R[:5] == R[5:10], 'races: levels 5-9 repeat 0-4')
ok(len(weights) == 30 and sum(weights) == 3975, 'code weights: 30, sum 3975')
zones = plan['zones']; flat = [z for r in zones for z in r]
ok([len(z) for z in zones] == [11, 6, 20, 6, 15], 'zones: sizes')
ok(sorted(flat) == sorted(f'{p}{d}' for p in range(30) if p != 28 for d in 'fr'), 'zones: every direction of streets 0-29 but 28 once')

# ---- codes
C = [int(x) for l in lines('LevelCodes.txt') for x in l.split(',')]
ok(len(C) == 2000 and all(0 <= c < 30 for c in C), 'codes: 2000 numbers 0-29')
ok(C[:20] == [9,12,20,10,13,7,4,23,18,5,16,17,25,24,8,9,0,19,6,18] and C[-5:] == [9,7,21,13,18], 'codes: fixed first 20 and last 5')
ok(not any(c in C[max(0, i - 10):i] for i, c in enumerate(C)), 'codes: none repeats within 10 places')
ok(not any(C[i] // 5 == C[i-1] // 5 == C[i-2] // 5 for i in range(2, len(C))), 'codes: no three equal types in a row')
ok([sum(c // 5 == t for c in C) for t in range(6)] == [221, 475, 467, 389, 289, 159], 'codes: count per type')
n = [C.count(k) for k in range(30)]
ok(n[12] == 117 == max(n) and n.count(117) == 1 and n[25] == 10 == min(n) and n.count(10) == 1, 'codes: 12 most (117), 25 least (10)')

# ---- number tables
T = {}
for l in lines('LevelTables.txt'):
    k, v = l.split(':'); name, t, b = k.split(); T[name, int(t), int(b)] = [int(x) for x in v.split()]
NAMES = ['StartProb', 'MP_StartProb', 'BaseProb', 'MP_BaseProb', 'IncProb', 'DecProb', 'MinProb', 'MaxProb']
ok(len(T) == 240 and all(len(v) == 47 for v in T.values()), 'tables: 8 x 6 x 5 rows of 47')
USED = {0: {25, 26, 27, 28, 45}, 1: {21, 22, 23, 25, 45, 46}, 2: {24, 25}, 3: {18, 19, 20}, 4: {17}, 5: {29, *range(31, 45), 45} - {35, 40}}
groups = [[int(x) for x in r if x != '-1'] for r in plan['raise-groups']]; raised = {c for g in groups for c in g}
retry = [[int(x) for x in r if x != '-1'] for r in plan['retry-columns']]
for t in range(6):
    for b in range(5):
        S, RS, B, RB, I, D, Mn, Mx = (T[k, t, b] for k in NAMES); at = f'{t},{b}'
        kinds = S[29] if t == 5 else 0
        used = set(range(17)) | {c for c in USED[t] if not (t == 5 and 29 < c < 45 and c >= 30 + 5 * kinds)}
        for c in range(47):
            vals = [r[c] for r in (S, RS, B, RB)]
            if c not in used:
                ok(vals == [-1] * 4, f'{at} column {c}: unused, must be -1')
                ok((I[c], D[c], Mn[c], Mx[c]) in ((0,0,0,0), (1,0,0,0) if c == 42 and t == 5 else (0,0,0,0)), f'{at} column {c}: unused, must be 0')
            elif not (c == 26 or (t == 5 and c == 25)): ok(min(vals) >= 0, f'{at} column {c}: negative')
            if c in used and c in raised and B[c] >= 0: ok(Mx[c] >= B[c], f'{at} column {c}: largest value below BaseProb, first raise lowers it')
            if c not in retry[t]: ok(D[c] == 0, f'{at} column {c}: DecProb outside the retry columns')
        for r in (S, RS, B, RB):
            ok(0 <= r[0] <= 4 and r[1] == r[4] == 0 and 0 <= r[3] <= 9 and 50 <= r[5] <= 100 and r[14] + r[15] == 10, f'{at}: identity columns')
            ok(r[2] == int(t == 2 or (t == 1 and b < 4)), f'{at}: robber flag')
            ok(r[9] >= Mn[9] and 0 < r[9] <= 100, f'{at}: obstacles')
            if Mx[8] == 0: ok(r[7] == r[8] == 0, f'{at}: no static objects here')
            if t == 0: ok(r[26] == (0 if b < 2 else -1) and 2 <= r[27] <= 4, f'{at}: item kind or gap')
            if t == 1: ok(r[21] == (1, 1, 0, 0, 4)[b], f'{at}: challenge action')
            if t == 3: ok(r[18] == 3 + b, f'{at}: word length')
            if t == 4: ok(10 <= r[17] <= 70, f'{at}: bring-back distance')
            if t == 5: ok(r[29] == (2, 3, 2, 3, 2)[b] and sum(r[31 + 5 * j] for j in range(kinds)) == 100, f'{at}: item kinds')
        # simulates all levels: the targets are raised once per level, the other groups in every fourth one
        v, k = B[:], n[t * 5 + b] - 1
        for g, times in [(groups[0], k)] + [(g, k // 4 + 1) for g in groups[1:]]:
            for c in g:
                for _ in range(times): v[c] = min(v[c] + I[c], Mx[c])
        low = [c for c in raised if c in used and v[c] < 0 and B[c] >= 0]
        ok(set(low) <= ({10, 46, 45} if (t, b) == (1, 0) else set()), f'{at}: columns {low} end below 0 after all {k + 1} levels')
        if t in (1, 2) and S[2] and (t, b) != (1, 0): ok(v[10] >= Mn[10], f'{at}: too few balls and bottles in late levels')
ok({T['BaseProb', 2, b][24] for b in range(5)} == {0, 1, 2}, 'catching: all three kinds in use')
ok(T['StartProb', 0, 0][8:10] == [10, 40] and T['StartProb', 0, 1][8:10] == [20, 50], 'fixed values of 0,0 and 0,1')
want = {'StartProb': [3,-1,45,10,3,90,-1,30,5,3,85,-1,25,5,3,85,12], 'BaseProb': [3,-1,45,12,3,90,-1,30,4,3,85,-1,25,6,3,85,12],
        'IncProb': [0,0,0,1,0,0,0,0,1,0,0,0,0,1,0,0,-1], 'MaxProb': [0,0,45,120,2,95,0,30,50,2,95,0,25,70,2,90,12]}
for k, v in want.items(): ok(T[k, 5, 1][29:46] == v, f'fixed values of 5,1 in {k}')

# ---- race levels: each one gives its mode
def kind(level):
    t, b = R[level] if level < 35 else (C[level - 35] // 5, C[level - 35] % 5)
    if t == 1: return {1: 'throw', 0: 'kick', 4: 'jump or slide'}[T['MP_BaseProb', 1, b][21]]
    if t == 0: return 'coins' if T['MP_BaseProb', 0, b][26] == 0 else 'items'
    return {2: 'chase', 3: 'words', 6: 'chase'}.get(t, '?')
for row, k in zip(plan['race-levels'], ['kick', 'throw', 'jump or slide', 'jump or slide', 'coins', 'items', 'chase', 'words']):
    for l in row: ok(kind(int(l)) == k, f'race level {l}: is {kind(int(l))}, must be {k}')

# ---- words
W = lines('Words.txt')
ok([sum(len(w) == k for w in W) for k in range(3, 10)] == [94, 140, 140, 139, 139, 140, 140] and len(W) == 932, 'words: counts')
ok(len(set(W)) == 932 and all(w.isascii() and w.isalpha() and w.isupper() for w in W), 'words: A-Z, none twice')
ok({'SKY', 'JOKE', 'CRANE', 'LEADER', 'ANCIENT', 'INDICATE', 'CONSONANT'} <= set(W), 'words: samples')

# ---- map
raw = open('MapPoint.txt').read().split('\n')
ok(len(raw) == 804 and all(raw), 'map: 804 lines, no line feed at the end')
P = [tuple(map(float, raw[i:i + 4])) for i in range(0, len(raw), 4)]
ok(P[0][:3] == P[200][:3], 'map: point 200 is point 0')
seg = [math.dist(P[i][:3], P[i + 1][:3]) for i in range(200)]
ok(abs(sum(seg) - 284.76171875) < 1e-4, f'map: lap {sum(seg)}')
f32 = lambda x: struct.unpack('f', struct.pack('f', x))[0]
s = 0.0
for i in range(200): s = f32(s + f32(math.dist([f32(x) for x in P[i][:3]], [f32(x) for x in P[i + 1][:3]])))
ok(abs(s - 284.76171875) < 1e-3, f'map: lap in single precision {s}')
ok(max(seg) - min(seg) < 0.3, 'map: even spacing')
for i in range(200):
    for j in range(i + 1, 200):
        if min(j - i, 200 - j + i) > 4: ok(math.dist(P[i][:3], P[j][:3]) > 2, f'map: points {i} and {j} too close')
for i in range(1, 201):
    h = math.degrees(math.atan2(P[i][0] - P[i-1][0], P[i][2] - P[i-1][2]))
    ok(abs((P[i][3] - h) % 360 - 180) < 40, f'map: button {i} does not face the camera')

print('\n'.join(bad) if bad else 'all rules hold'); sys.exit(bool(bad))
