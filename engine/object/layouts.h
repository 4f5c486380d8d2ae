#pragma once

#include "engine/object/object.h"

class Copying;
class LayoutReader;

// A scene being built, a top object at each step.
class SceneBuild {
public:
    SceneBuild(std::unique_ptr<LayoutReader> reader, Object& root, int count);
    ~SceneBuild();

    float Progress() const { return count ? float(done) / float(count) : 1; }
    // False once everything stands.
    bool Step();

private:
    std::unique_ptr<LayoutReader> reader;
    Object& root;
    int count, done = 0;
};

// The layout files: scenes, and templates stored under their names. Reading one is cheap; its objects are
// made when it is first asked for, and copied from then on.
class Layouts {
public:
    Layouts();
    ~Layouts();
    // Reads assets/layouts/**/*.xml, whose top objects are templates, and assets/scenes/*.xml. What has been
    // read before is passed over.
    void ReadFolder(const std::string& assets);
    void ReadFile(const std::string& path);
    // A file's content, for tests and tools. Its root is <templates>, or <scene name="...">.
    void ReadText(const std::string& file, std::string_view text);

    // A stored template, inactive and never awake, whose components can be read as they are; null when there
    // is none.
    Ref<Object> Template(std::string_view name);
    bool HasTemplate(std::string_view name) const;
    std::vector<std::string> TemplateNames() const;
    std::vector<std::string> SceneNames() const;

    // Builds a scene below an inactive root, one top object a step; null when there is no such scene.
    std::unique_ptr<SceneBuild> BeginScene(std::string_view name, Object& root);

    // Points a copy's references to places outside every template at what is now there.
    void Complete(const Copying& copying, const Object& original);

    // What was wrong in the layouts read so far, a line each.
    const std::vector<std::string>& Mistakes() const { return mistakes; }

private:
    friend class LayoutReader;

    struct File;
    struct Later;
    struct Source;

    std::vector<std::unique_ptr<File>> files;
    std::unordered_map<std::string, Source> templates, scenes;
    std::vector<std::string> mistakes;
};

Layouts& layouts();
