using System.Text.Json.Serialization.Metadata;

namespace Quorvel.Game.Net;

/// <summary>Records of which the compiler works out how they are read and written.</summary>
public interface IRecordList : IJsonTypeInfoResolver;
