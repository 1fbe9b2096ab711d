namespace Quorvel.Server;

/// <summary>What games know this server by, wherever it listens. It is made with the store, so a store that was restored is still the same server.</summary>
public sealed class StoreIdentity : Feature
{
    public override Tables Tables => new("identity",
        "CREATE TABLE identity (id TEXT NOT NULL)",
        "INSERT INTO identity SELECT lower(hex(randomblob(16))) WHERE NOT EXISTS (SELECT 1 FROM identity)");

    /// <summary>A rescue may have found nothing of it.</summary>
    public string Id => Read() ?? MakeNew();

    private string? Read() => Store.First("SELECT id FROM identity", row => row.GetString(0));

    private string MakeNew()
    {
        Store.Run(Tables.Steps[1]);
        return Read()!;
    }
}
