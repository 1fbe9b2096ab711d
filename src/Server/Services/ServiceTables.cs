namespace Quorvel.Server;

public sealed class ServiceTables : Feature
{
    public override Tables Tables => new("services", """
        CREATE TABLE IF NOT EXISTS social_profile (code BLOB PRIMARY KEY, player INTEGER NOT NULL UNIQUE);
        CREATE TABLE IF NOT EXISTS push_token (player INTEGER PRIMARY KEY, token TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS offer_owed (player INTEGER NOT NULL, item INTEGER NOT NULL, volume INTEGER NOT NULL)
        """);
}
