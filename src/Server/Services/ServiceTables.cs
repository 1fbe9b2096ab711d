/*
 * Declares the tables for profiles and push tokens, and turns the rows of offer_owed into debts
 * that OfferWallReward can read.
 */
namespace Quorvel.Server;

public sealed class ServiceTables : Feature
{
    /// <summary>
    /// The copy must come before the DELETE; rowid gives each row a run of its own.
    /// </summary>
    public override Tables Tables => new("services", """
        CREATE TABLE IF NOT EXISTS social_profile (code BLOB PRIMARY KEY, player INTEGER NOT NULL UNIQUE);
        CREATE TABLE IF NOT EXISTS push_token (player INTEGER PRIMARY KEY, token TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS offer_owed (player INTEGER NOT NULL, item INTEGER NOT NULL, volume INTEGER NOT NULL)
        """, """
        INSERT OR IGNORE INTO debt (player, kind, run, prize)
            SELECT player, 'offer', rowid, json_object('itemIndex', item, 'volume', volume) FROM offer_owed;
        DELETE FROM offer_owed
        """);
}
