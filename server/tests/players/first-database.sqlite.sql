-- The database of one of the first servers, which stored no version.
BEGIN TRANSACTION;
CREATE TABLE Achievement (player text not null, id text not null, primary key (player, id));
INSERT INTO "Achievement" VALUES('AAAAAAAAAA','ach_stars_30');
CREATE TABLE Band (board text not null, band integer not null, players integer not null, primary key (board, band));
INSERT INTO "Band" VALUES('board_chase',253,1);
CREATE TABLE Friend (
    player text not null, friend text not null, since bigint not null, now integer not null, before integer not null default 0,
    asks integer not null default 0, gifts integer not null default 0, primary key (player, friend));
INSERT INTO "Friend" VALUES('AAAAAAAAAA','BBBBBBBBBB',639342998785861926,1,0,0,1);
INSERT INTO "Friend" VALUES('BBBBBBBBBB','AAAAAAAAAA',639342998785861926,1,0,0,0);
INSERT INTO "Friend" VALUES('CCCCCCCCCC','BBBBBBBBBB',639342998786126215,0,0,0,0);
INSERT INTO "Friend" VALUES('BBBBBBBBBB','CCCCCCCCCC',639342998786126215,0,0,0,0);
CREATE TABLE Player (
    id text primary key, secret text not null, name text not null default '',
    friends_time integer not null default 1, mail_time integer not null default 1,
    post bigint not null default 0, posted text not null default '', answer text not null default '');
INSERT INTO "Player" VALUES('AAAAAAAAAA','48007FBA4B6A48B53ACBC6D845838D835027717C63CA0208ACE3A567F6FC5BDA','Ana',2,2,1,'48AB9662C6BC0A3CF2F367E7BF6A83C397FF415A770E32BAFC523F989A916044','{"a_res_cd":0,"s_res_cd":1,"c_res_cd":1,"r_res_cd":1}');
INSERT INTO "Player" VALUES('BBBBBBBBBB','DA828B47F25432FED6C6E26F461F5B3FE5464DD567B3833B84B2C0F0939564D6','',4,4,1,'0F3C9FCFCA5F92CDBC29B19B7B76E706D9F675B586FF80F877A47FE5C4F6FD4D','{"a_res_cd":1,"s_res_cd":0,"c_res_cd":1,"r_res_cd":0}');
INSERT INTO "Player" VALUES('CCCCCCCCCC','BF273CDA2B9A347A897B6B4DAF55CD86E892A11DBD1BACA2FEFF24B4F2315460','',3,2,0,'','');
CREATE TABLE Score (board text not null, player text not null, score bigint not null, at bigint not null, primary key (board, player));
INSERT INTO "Score" VALUES('board_chase','AAAAAAAAAA',500,639342998786512582);
CREATE UNIQUE INDEX ScoreOrder on Score (board, score desc, at, player);
CREATE TRIGGER PlayerDeleted after delete on Player begin update Player set friends_time = friends_time + 1, mail_time = mail_time + 1 where id in (select friend from Friend where player = old.id);
delete from Friend where friend = old.id and player in (select friend from Friend where player = old.id);
delete from Friend where player = old.id;
delete from Achievement where player = old.id;
delete from Score where player = old.id and board in (select board from Band); end;
CREATE TRIGGER ScoreDeleted after delete on Score begin update Band set players = players - 1 where board = old.board
    and (band < 64 and band = old.score or band >= 64 and band % 64 + 64 = old.score >> (band / 64 - 1)); end;
COMMIT;
