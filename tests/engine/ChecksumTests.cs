using System.Security.Cryptography;

namespace TootleTown.Tests.Engine;

public sealed class ChecksumTests
{
    /// <summary>Files that earlier versions wrote carry the sums of the system's own SHA-256.</summary>
    [Fact]
    public void SumsAreThoseOfTheSystem()
    {
        var random = new Random(1);
        for (int length = 0; length < 300; length++)
        {
            var data = new byte[length];
            random.NextBytes(data);
            Assert.Equal(SHA256.HashData(data), Checksum.Of(data));
        }
    }
}
