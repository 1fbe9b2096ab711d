namespace Quorvel.Game.Sdk;

/// <summary>What the store says of a thing for sale.</summary>
public sealed record StoreProduct(string LocalizedPrice, string CurrencyCode, decimal Price);
