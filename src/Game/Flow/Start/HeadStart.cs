using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Flow;

/// <summary>What takes long at its first use and what the first scenes use, done aside while the driver makes the window.</summary>
public static class HeadStart
{
    public static void Begin()
    {
        // The first who looks for a class reads the names of all.
        Task.Run(() => (Classes.That<IGameStart>().Any(), OwnRecords.Known));
        Task.Run(() =>
        {
            StoredJson.Learn<SCClientConfig>();
            StoredJson.Learn<SCVersionConfig>();
            StoredJson.Learn<RemoteConfigData>();
        });
        Task.Run(() => (Comparer<SortingLayer>.Default, Products.VipPoints));
        Task.Run(() => HMACSHA256.HashData([1], [1]));
        Task.Run(() => (JsonNode.Parse("{}"), Enum.GetNames<powerupName>()));
        Task.Run(DataSaveLoad.Learn<List<LocalReminders.Reminder>>);
    }
}
