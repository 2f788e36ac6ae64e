-- The database of one of the first servers, which stored no version.
CREATE FUNCTION playerdeleted() RETURNS trigger
    LANGUAGE plpgsql
    AS $$ begin update Player set friends_time = friends_time + 1, mail_time = mail_time + 1 where id in (select friend from Friend where player = old.id);
delete from Friend where friend = old.id and player in (select friend from Friend where player = old.id);
delete from Friend where player = old.id;
delete from Achievement where player = old.id;
delete from Score where player = old.id and board in (select board from Band); return null; end $$;
CREATE FUNCTION scoredeleted() RETURNS trigger
    LANGUAGE plpgsql
    AS $$ begin update Band set players = players - 1 where board = old.board
    and (band < 64 and band = old.score or band >= 64 and band % 64 + 64 = old.score >> (band / 64 - 1)); return null; end $$;
CREATE TABLE achievement (
    player text NOT NULL,
    id text NOT NULL
);
CREATE TABLE band (
    board text NOT NULL,
    band integer NOT NULL,
    players integer NOT NULL
);
CREATE TABLE friend (
    player text NOT NULL,
    friend text NOT NULL,
    since bigint NOT NULL,
    now integer NOT NULL,
    before integer DEFAULT 0 NOT NULL,
    asks integer DEFAULT 0 NOT NULL,
    gifts integer DEFAULT 0 NOT NULL
);
CREATE TABLE player (
    id text NOT NULL,
    secret text NOT NULL,
    name text DEFAULT ''::text NOT NULL,
    friends_time integer DEFAULT 1 NOT NULL,
    mail_time integer DEFAULT 1 NOT NULL,
    post bigint DEFAULT 0 NOT NULL,
    posted text DEFAULT ''::text NOT NULL,
    answer text DEFAULT ''::text NOT NULL
);
CREATE TABLE score (
    board text NOT NULL,
    player text NOT NULL,
    score bigint NOT NULL,
    at bigint NOT NULL
);
INSERT INTO achievement VALUES ('AAAAAAAAAA', 'ach_stars_30');
INSERT INTO band VALUES ('board_chase', 253, 1);
INSERT INTO friend VALUES ('BBBBBBBBBB', 'AAAAAAAAAA', 639342998819590989, 1, 0, 0, 0);
INSERT INTO friend VALUES ('AAAAAAAAAA', 'BBBBBBBBBB', 639342998819590989, 1, 0, 0, 1);
INSERT INTO friend VALUES ('BBBBBBBBBB', 'CCCCCCCCCC', 639342998819613706, 0, 0, 0, 0);
INSERT INTO friend VALUES ('CCCCCCCCCC', 'BBBBBBBBBB', 639342998819613706, 0, 0, 0, 0);
INSERT INTO player VALUES ('AAAAAAAAAA', '48007FBA4B6A48B53ACBC6D845838D835027717C63CA0208ACE3A567F6FC5BDA', 'Ana', 2, 2, 1, '48AB9662C6BC0A3CF2F367E7BF6A83C397FF415A770E32BAFC523F989A916044', '{"a_res_cd":0,"s_res_cd":1,"c_res_cd":1,"r_res_cd":1}');
INSERT INTO player VALUES ('CCCCCCCCCC', 'BF273CDA2B9A347A897B6B4DAF55CD86E892A11DBD1BACA2FEFF24B4F2315460', '', 3, 2, 0, '', '');
INSERT INTO player VALUES ('BBBBBBBBBB', 'DA828B47F25432FED6C6E26F461F5B3FE5464DD567B3833B84B2C0F0939564D6', '', 4, 4, 1, '0F3C9FCFCA5F92CDBC29B19B7B76E706D9F675B586FF80F877A47FE5C4F6FD4D', '{"a_res_cd":1,"s_res_cd":0,"c_res_cd":1,"r_res_cd":0}');
INSERT INTO score VALUES ('board_chase', 'AAAAAAAAAA', 500, 639342998819790898);
ALTER TABLE ONLY achievement
    ADD CONSTRAINT achievement_pkey PRIMARY KEY (player, id);
ALTER TABLE ONLY band
    ADD CONSTRAINT band_pkey PRIMARY KEY (board, band);
ALTER TABLE ONLY friend
    ADD CONSTRAINT friend_pkey PRIMARY KEY (player, friend);
ALTER TABLE ONLY player
    ADD CONSTRAINT player_pkey PRIMARY KEY (id);
ALTER TABLE ONLY score
    ADD CONSTRAINT score_pkey PRIMARY KEY (board, player);
CREATE UNIQUE INDEX scoreorder ON score USING btree (board, score DESC, at, player);
CREATE TRIGGER playerdeleted AFTER DELETE ON player FOR EACH ROW EXECUTE FUNCTION playerdeleted();
CREATE TRIGGER scoredeleted AFTER DELETE ON score FOR EACH ROW EXECUTE FUNCTION scoredeleted();
