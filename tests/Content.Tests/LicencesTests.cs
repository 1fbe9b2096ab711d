/*
 * Compares the packages in Directory.Packages.props with the lines of LICENSES.txt, both found by
 * climbing from the test's folder.
 */
using System.Xml.Linq;

namespace Quorvel.Content.Tests;

public sealed class LicencesTests
{
    /// <summary>A line may stand for all packages whose names begin with its own.</summary>
    [Fact]
    public void Every_package_is_named_with_its_version()
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "LICENSES.txt"))) root = Path.GetDirectoryName(root)!;
        var lines = File.ReadLines(Path.Combine(root, "LICENSES.txt")).Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToList();

        var packages = XDocument.Load(Path.Combine(root, "Directory.Packages.props")).Descendants("PackageVersion")
            .Select(package => (Name: package.Attribute("Include")!.Value, Version: package.Attribute("Version")!.Value)).ToList();

        // With no packages the next check would pass without testing anything.
        Assert.NotEmpty(packages);
        // A line "Foo 1.2" covers Foo.Bar at 1.2, but not at 1.3, since the version must match
        // exactly.
        Assert.DoesNotContain(packages, package =>
            !lines.Exists(words => words is [var name, var version, ..] && package.Name.StartsWith(name, StringComparison.Ordinal)
                && version == package.Version));
    }
}
